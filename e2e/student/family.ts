import { expect, type Device } from '../fixtures';

export const quiz = '《背影》随堂检测';

/** A question's row in the report or the form. */
export const rowOf = ({ group }: Device, number: number) => group(`题目${number}.`);

export async function addPhoto({ button, tap, putPhotoInAlbum }: Device) {
  await putPhotoInAlbum();
  await button('添加照片').click();
  await tap('从手机相册选择');
  await expect(button('删除照片1')).toBeVisible();
}

/** In the wrong-question book. */
export async function chooseMathematics({ button }: Device) {
  await button('请选择').click();
  for (const name of ['九年级', '数学', '上学期', '确定']) await button(name).click();
}
