import JSZip from 'jszip';
import { expect, test, type Device } from '../fixtures';
import { enterManagement } from '../research/managing';
import { handedOver, textOfPdf } from '../shared/files';

const words = 'http://schemas.openxmlformats.org/wordprocessingml/2006/main';
const docxOf = (text: string) =>
  new JSZip()
    .file('word/document.xml', `<document xmlns="${words}"><body><p><r><t>${text}</t></r></p></body></document>`)
    .generateAsync({ type: 'base64' });

async function openForms(device: Device) {
  await enterManagement(device);
  await device.button('自助铺码').last().click();
}

test('a document is uploaded, laid, shared and deleted', async ({ device, school }) => {
  const { page, text, button, field, tap } = device;
  await school.control('laying', { stepMs: 0 });
  await device.openAsTeacher();
  await openForms(device);
  const file = { name: 'form.docx', type: 'application/msword', base64: await docxOf('课堂亮点与建议') };
  await page.evaluate((given) => phone.pick([given]), file);
  await tap('上传铺码文件');
  await field('请输入文件名称').fill('课堂观察表');
  await button('确定').click();
  await expect(text('文件名称已存在')).toBeVisible();
  await field('请输入文件名称').fill('听课记录表');
  await button('2').click();
  await device.rest();
  await device.submitAfterRefusal(button('确定'), '/qbms/handwritingRest/addOwnHandwriting');
  await expect(text('上传成功')).toBeVisible();
  expect(await school.body('/addOwnHandwriting')).toMatchObject({
    fields: { simpleName: '听课记录表', type: '12', ocUseCount: '2' },
    files: [{ part: 'file' }],
  });

  await device.pressOn('听课记录表', '去铺码');
  expect(await school.body('/appQbrToMask')).toEqual({ id: expect.any(String), isQbOrQbr: 3, isAutoMark: 0 });
  await expect(button('查看')).toBeEnabled();
  await button('返回').click();
  await device.rest();
  await device.pressOn('听课记录表', '下载文件');
  const { bytes } = await handedOver(device, () => tap('微信'));
  expect(await textOfPdf(bytes)).toContain('课堂亮点与建议');

  await device.swipeLeft(device.group('青年教师听课表'));
  await expect(button('删除')).toBeHidden();
  await device.swipeLeft(device.group('听课记录表'));
  await button('删除').click();
  await button('确定').click();
  await expect(device.group('听课记录表')).toBeHidden();
});

test('an older Android phone searches its storage for the document', async ({ device }) => {
  const { page, text, button, tap } = device;
  await device.openAsTeacher('王芳', { scansDocuments: true, system: { apiLevel: 29 } });
  await openForms(device);
  for (const path of ['/shared/Download/a/near.docx', '/shared/Download/other.pdf', '/shared/Documents/far.docx'])
    await page.evaluate((place) => phone.putFile(place, btoa('x'.repeat(1536))), path);
  await tap('上传铺码文件');
  await expect(button('深度搜索')).toBeVisible();
  await expect(button(/ KB$/)).toHaveText([/^near\.docx.* -1\.50 KB$/]);
  await button('深度搜索').click();
  await expect(button(/ KB$/)).toHaveText([/^far\.docx/, /^near\.docx/]);
  await device.field('搜索文件').fill('far');
  await button(/ KB$/).click();
  await expect(text('一次听课所需要的张数')).toBeVisible();
});
