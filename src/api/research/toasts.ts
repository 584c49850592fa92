/** What the writes of research management say. */
export const setting = { loading: '正在设置', success: '设置成功' };
export const deleting = { loading: '正在删除', success: '删除成功' };
