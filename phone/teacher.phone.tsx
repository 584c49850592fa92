import { device } from './shared/device';

test('a teacher signs in and sees her home page', async () => {
  await device.start();
  await device.tap('同意', '立即登录');
  await device.fill(/手机号/, '13800000001');
  await device.fill('请输入登录密码', 'abc123');
  await device.tap(/我已阅读并同意/, '登录', '允许');
  await device.sees('王芳', '二次函数的图象与性质');
});
