/*
 * Walks through the screens on which pens are found, bound, updated and unbound, by teachers,
 * parents and an administrator. A test puts a pen into a state through school.control, works the
 * page by its visible texts, and then compares the body of the request that the school received.
 * Requests are slowed or held back where a late answer could overwrite a newer one or a second tap
 * could slip in. Codes typed on a keypad are sent with the last key, so no button follows them.
 */
import type { Route } from '@playwright/test';
import { expect, test, type Device } from '../fixtures';
import { penOf } from '../shared/seeded';

/** On the keypad of the sheet or tab on top. */
async function typeKeys(device: Device, keys: string) {
  // Several keypads can be on the page at once, and the one on top comes last in the document.
  for (const key of keys) await device.button(key).last().click();
}

test('a teacher finds a pen by its code, follows, updates and unbinds it', async ({ device, school }) => {
  const mac = 'AA:BB:CC:00:12:0A';
  // The pen has to be on before the search, or its own code would find nothing either.
  await school.control('pen', { mac, do: 'switch', on: true });
  await device.openAsTeacher('陈立新');
  await device.tap('跳过');
  await device.button('我的').click();
  await device.tap('禾川笔');

  await device.button('新增').click();
  await typeKeys(device, 'EEFF');
  await expect(device.text('没有搜索到设备', false)).toBeVisible();
  await device.tap('重新输入配对码');
  await typeKeys(device, '120A');
  await expect(device.text('绑定成功')).toBeVisible();
  expect(await school.body('/bindSmartPen')).toEqual({ mac, name: 'HC-P20' });
  await expect(device.text('86%')).toBeVisible();
  // Changed while the screen is open, so the new value must appear without a reload.
  await school.control('pen', { mac, do: 'battery', battery: 40 });
  await expect(device.text('40%')).toBeVisible();

  await expect(device.text('1.2.0')).toBeVisible();
  await device.tap('更新');
  await expect(device.text('升级成功')).toBeVisible();
  await device.button('返回').click();
  await expect(device.text('1.3.0')).toBeVisible();
  await expect(device.text('更新')).toBeHidden();

  await device.tap('解绑');
  // The code has to be the last four digits of the teacher's mobile number. After a wrong one the
  // pen is still listed, and a second try is possible.
  await typeKeys(device, '1234');
  await expect(device.text('手机号后四位不正确')).toBeVisible();
  await expect(device.button('连接设备')).toBeVisible();
  await device.tap('解绑');
  await typeKeys(device, '0005');
  await expect(device.text('解绑成功')).toBeVisible();
  expect(await school.body('/unbindSmartPen2')).toEqual({ mac, mobile: '0005' });
  // Opens the screen afresh, so that the missing pen is not just an effect of the message before
  // it.
  await device.tap('禾川笔');
  await expect(device.button('新增')).toBeVisible();
  await expect(device.text(mac)).toBeHidden();
});

test('a child with a pen gets another only after a question', async ({ device, school }) => {
  const mac = 'AA:BB:CC:00:12:0B';
  await school.control('pen', { mac, do: 'switch', on: true });
  await device.openAsParent();
  await device.button('我的').click();
  await device.tap('学伴笔');
  await expect(device.button('断开连接')).toBeVisible();
  // Used twice, once to cancel and once to agree. The question names the pen that the child has
  // already, by the end of its mac.
  const findOther = async () => {
    await device.button('新增').click();
    await typeKeys(device, '120B');
    await expect(device.text('当前学生已绑定mac:1207的智能笔，您确定要绑定新的智能笔吗？')).toBeVisible();
  };
  await findOther();
  await device.button('取消').click();
  await device.button('返回').click();
  // Cancelling must leave the school without any request to bind.
  expect(await school.asked('/bindSmartPen')).toEqual([]);
  await findOther();
  // Keeps the binding open for a second, long enough for the tap on the same pen to fall into it.
  await school.next({ path: '/qbms/smartPenRest/bindSmartPen', delay: 1000 });
  await device.button('确定').click();
  // While the pen is being bound, another tap on it asks nothing.
  await device.tap(mac);
  await expect(device.text('陈晨')).toHaveCount(2);
  // One for each run of findOther. A third would come from the tap during the binding.
  expect(await school.asked('/getBoundSmartPen')).toHaveLength(2);
  const connected = async () => {
    const pens = await school.pens();
    return pens.filter(({ isConnected }) => isConnected).map((pen) => pen.mac);
  };
  // The exact list shows both halves of the change: the new pen is linked and the old one has been
  // let go.
  await expect.poll(connected).toEqual([mac]);

  await school.control('pen', { mac, do: 'switch', on: false });
  // With the new pen off, the page goes back to the child's other pen by itself.
  await expect.poll(connected).toEqual([penOf.陈晨]);
  await expect(device.button('断开连接')).toBeVisible();
  // The chosen pen gets its time to answer, though the other one is at hand.
  await device.button('连接设备').click();
  await expect(device.text('蓝牙匹配失败', false)).toBeVisible();
});

test('stored writing can be watched on its way to the school', async ({ device, school }) => {
  await device.openAsParent();
  await expect(device.text('已连接')).toBeVisible();
  // Without the delay the upload could be over before the page is opened that shows it.
  await school.next({ path: '/qbms/strokeRest/addStudentStrokes', delay: 2000 });
  await school.control('pen', { mac: penOf.陈晨, do: 'remember', pi: 1201, pt: 5, points: 3000 });
  await device.tap('您的笔迹正在上传，请稍后');
  await expect(device.text('正在上传')).toBeVisible();
  await expect(device.text('上传完毕')).toBeVisible();
  await expect(device.text('0')).toBeVisible();
});

test('an administrator binds and unbinds the pens of the school', async ({ device, school, page }) => {
  const mac = penOf.李四;
  await device.openAsTeacher();
  await device.openFunction('智笔管理');
  const address = device.field('请输入mac地址');
  await address.fill('aabbcc001122');
  // The field turns the typed digits into capitals and sets the colons, and the school is asked in
  // that form.
  await expect(address).toHaveValue(mac);
  await device.button('搜索').click();
  await expect(device.text('姓名：李四')).toBeVisible();
  expect(await school.body('/listSmartPens')).toEqual({ mac });

  await device.button('绑定').click();
  await device.field('请输入学生姓名').fill('张三');
  // The screen behind has a 搜索 button as well, so the last one is meant.
  await device.button('搜索').last().click();
  await device.button('选择张三').click();
  await device.field('请输入学生姓名').fill('李四');
  await device.rest();
  await device.button('搜索').last().click();
  await expect(device.button('选择李四')).toBeVisible();
  // Nobody who is out of sight gets the pen.
  await expect(device.button('确定')).toBeDisabled();
  await device.field('请输入学生姓名').fill('张三');
  await device.rest();
  await device.button('搜索').last().click();
  await device.button('选择张三').click();
  expect(await school.body('/queryOrganStudents')).toEqual({ nameLike: '张三' });
  await device.button('确定').click();
  // The pen still belongs to 李四, so the binding needs a second consent before it is forced.
  await expect(device.text('当前设备已有绑定关系，继续操作将解除原有绑定')).toBeVisible();
  await device.button('继续').click();
  await expect(device.text('姓名：张三')).toBeVisible();
  expect(await school.body('/forceBindSmartPen')).toEqual({ mac, userOrStudentId: expect.any(String), userType: 4 });

  await device.button('批量解绑').click();
  const group = page.getByRole('textbox', { name: '组号' });
  // The box must have the focus by itself, because the number is typed on the keyboard without a
  // click.
  await expect(group).toBeFocused();
  await school.next({ path: '/qbms/smartPenRest/listSmartPens', delay: 1500 });
  const late = page.waitForResponse(/listSmartPens$/);
  await page.keyboard.type('00012345');
  await device.press('清空');
  await page.keyboard.type('00012346');
  await expect(device.text('王芳')).toBeVisible();
  // The answer for the number before it changes nothing.
  await late;
  await device.rest();
  await expect(device.text('王芳')).toBeVisible();
  await device.button('全选').click();
  await expect(device.button('解除绑定')).toBeEnabled();
  await group.focus();
  // Replaces the last digit, so 00012346 becomes 00012345 and the other group is listed.
  await page.keyboard.press('Backspace');
  await page.keyboard.type('5');
  await expect(device.text('1101')).toBeVisible();
  // What was chosen in another group is no longer on the list.
  await expect(device.button('解除绑定')).toBeDisabled();
  // The leading zeros belong to the typed form and are not sent.
  expect(await school.body('/listSmartPens')).toEqual({ groupNum: '12345' });
  await device.rest();
  await device.button('全选').click();
  await device.button('解除绑定').click();
  await expect(device.text('请确定是否要解绑所选智能笔')).toBeVisible();
  await device.button('确定').click();
  await expect(device.text('解绑成功')).toBeVisible();
  const { ids } = (await school.body('/unbindSmartPens')) as { ids: string[] };
  expect(ids).toHaveLength(45);
  // The macs count in hexadecimal. The pen ends in 22, which is 34, so with 01 at index 0 it
  // stands at index 33.
  expect(ids[33]).toBe(mac);
  await expect(device.text('配对码')).toBeHidden();
  await expect(group).toHaveValue('');

  await device.button('单个绑定').click();
  await expect(address).toHaveValue(mac);
  await expect(device.text('姓名：张三')).toBeVisible();
});

test('a list of pens is read again after a binding as it was asked for last', async ({ device, school }) => {
  // Covers the search by mac on the screen for single pens, which fills in the colons itself: 1107
  // is sent as 11:07.
  const address = device.field('请输入mac地址');
  const find = async (end: string) => {
    await address.fill(end);
    await device.rest();
    await device.button('搜索').click();
  };
  const bindTo = async (student: string) => {
    await device.button('绑定').click();
    await device.field('请输入学生姓名').fill(student);
    await device.button('搜索').last().click();
    await device.button(`选择${student}`).click();
    await device.button('确定').click();
    await device.press('继续');
  };
  await device.openAsTeacher();
  await device.openFunction('智笔管理');
  await find('1122');
  await device.sees('姓名：李四');
  // Emptied without a new search. The reading after the binding must repeat the last search and
  // not take the empty field.
  await address.fill('');
  await bindTo('张三');
  // Not all pens of the school, though nothing stands in the fields any more.
  await device.sees('姓名：张三');

  // The slow binding lets the search for 1107 overtake it. When the binding is done, the list has
  // to be read for 1107 and not for 1122, which was current when it began.
  await school.next({ path: '/qbms/smartPenRest/forceBindSmartPen', delay: 2500 });
  await bindTo('李四');
  await find('1107');
  await device.sees('mac地址：AA:BB:CC:00:11:07');
  // Four readings: the first search, the one after the first binding, the second search, and the
  // one after the second binding.
  await expect.poll(async () => (await school.asked('/listSmartPens')).map(({ body }) => body.mac)).toHaveLength(4);
  expect((await school.asked('/listSmartPens')).at(-1)!.body).toEqual({ mac: '11:07' });
});

test('an administrator gives a class the pens of a group, and takes one back', async ({ device, school }) => {
  await device.openAsTeacher();
  await device.openFunction('智笔管理');
  await device.button('分组绑定').click();
  await device.button('请选择学校').click();
  // Awaited from before the click, so that a quick answer is not missed. The grades must be there
  // before one can be chosen.
  const grades = device.page.waitForResponse(/queryOrganGrades/);
  await device.button('第一中学').last().click();
  await grades;
  await device.button('请选择年级').click();
  await device.button('九年级').last().click();
  await device.tap('32班');
  await device.button('分组绑定').click();
  await typeKeys(device, '00012345');
  await expect(device.text('确定给32班批量绑定智能笔？')).toBeVisible();
  await device.button('确定').click();
  await expect(device.text('绑定成功')).toBeVisible();
  expect(await school.body('/bindSmartPenToClass')).toMatchObject({ groupNum: '12345' });
  await expect(device.text('11:01')).toBeVisible();
  await device.button('返回').click();

  await device.button('单个解绑').click();
  // Six digits from the end of a mac. No pen ends in 00:11:99, so the message appears.
  await typeKeys(device, '001199');
  await expect(device.text('没有搜到对应的智能笔，请重新输入！')).toBeVisible();
  // The button on the page and the key on the keyboard each take away one digit, which leaves 0011
  // to go on from.
  await device.button('删除').click();
  await device.page.keyboard.press('Backspace');
  // A pen that was typed by mistake is found as well, and not offered.
  const waiting: Route[] = [];
  // Holds the requests back without an answer, so that both searches are open at the same time.
  await device.page.route(/querySmartPens$/, (route) => void waiting.push(route));
  await device.page.keyboard.type('02');
  await device.page.keyboard.press('Backspace');
  await device.page.keyboard.type('1');
  // The digits went from 001102 to 00110 and then to 001101. Two complete codes make two requests,
  // and the incomplete one in between makes none.
  await expect.poll(() => waiting.length).toBe(2);
  // Released in the order of typing, so the answer for 001102 comes while 001101 is on the screen
  // and must be passed over.
  for (const route of waiting) await route.continue();
  await expect(device.text('mac：AABBCC001101')).toBeVisible();
  await device.button('确定').click();
  await expect(device.text('解绑成功')).toBeVisible();
  // The pen that is taken back is the one on the screen, and the mistyped one is not among the
  // ids.
  expect(await school.body('/unbindSmartPens')).toEqual({ ids: ['AA:BB:CC:00:11:01'] });
});

test('the pens of the school are nothing for other teachers', async ({ device }) => {
  await device.openAsTeacher('刘洋', { organ: '第一中学' });
  await device.tap('查看全部');
  // Waits for the full list of functions. Before it is there, 智笔管理 would be missing for everybody.
  await expect(device.text('编辑')).toBeVisible();
  await expect(device.text('智笔管理')).toBeHidden();
});
