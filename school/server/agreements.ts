/*
 * Builds the agreement pages as complete HTML held in memory. The type picks both the app's name
 * and the text, and any page name but `agreement` gives a short introduction instead.
 */
import type { StoredFile } from '../stores/storedFiles';

const client = ['禾川学伴', '禾川学伴老师'];

const terms = (name: string) => [
  ['服务内容', `${name}为学校师生及家长提供作业、课堂与学情服务。使用前请确认您是所在学校的老师、学生或其监护人。`],
  ['账号安全', '请妥善保管账号与密码，不要将验证码告知他人。发现异常请及时修改密码或联系客服。'],
  ['使用规范', '请勿上传违法、侵权或与教学无关的内容。学校管理员可以管理本校的老师、班级和设备。'],
  ['服务变更', '系统维护将提前公告。您可以随时在“设置”中注销账号。'],
];

const privacy = (name: string) => [
  ['我们收集的信息', `${name}仅收集提供服务所必需的信息：姓名、手机号、所在学校与班级、书写笔迹及作答记录。`],
  ['未成年人保护', '学生信息仅对其监护人、任课老师和本校管理员可见。监护人可以随时查看、更正或删除孩子的信息。'],
  ['设备权限', '蓝牙与位置权限用于连接智能笔，相机权限用于扫描二维码，照片权限用于上传和保存图片。'],
  ['信息保存', '信息保存在学校指定的服务器上，注销账号后将被删除。'],
];

const page = (title: string, sections: string[][]): StoredFile => ({
  type: 'text/html; charset=utf-8',
  bytes:
    '<!doctype html><html lang="zh-CN"><meta charset="utf-8"><meta name="viewport" content="width=device-width">' +
    `<title>${title}</title><style>body{max-width:42em;margin:0 auto;padding:20px;color:#333;` +
    'font:16px/1.8 "PingFang SC","Noto Sans CJK SC","Microsoft YaHei",sans-serif}h1{font-size:22px}h2{font-size:17px}</style>' +
    `<h1>${title}</h1>` +
    sections.map(([heading = '', text = '']) => `<h2>${heading}</h2><p>${text}</p>`).join(''),
});

/** The pages of the maker's site: `type` 0 to 2 for parents, 4 and 5 for teachers. */
export function agreementPage(name: string, type: string | null): StoredFile {
  // A missing type converts to 0 and one that is no number to NaN, so both fall to the first name.
  const app = client[Number(type) >= 4 ? 1 : 0]!;
  if (name !== 'agreement')
    return page('禾川学伴', [['让书写留下数据', '智能笔、纸质作业与课堂相连，老师、学生和家长随时了解学习情况。']]);
  // 0 and 4 leave no remainder and give the terms of service. 1, 2 and 5 give the privacy text,
  // where 2 changes only the title to that for children.
  if (Number(type) % 4 === 0) return page('用户服务协议', terms(app));
  return page(type === '2' ? '儿童隐私政策' : '用户隐私政策', privacy(app));
}
