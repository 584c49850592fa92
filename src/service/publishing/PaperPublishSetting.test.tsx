/*
 * Opens the publish settings as a real sheet over a test server and follows both ways out of it: a
 * paper that goes on to the layout page, and an answer card that is posted at once. `open` sets up
 * server, host and sheet, and gives back a reader of what was posted. The volume slice is shared
 * by the tests, so it is reset before each.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { testServer } from '@/api/core/testServer';
import { navigate } from '@/nav/navigation';
import { defineSheet } from '@/popup/define';
import { PopupHost } from '@/popup/host/PopupHost';
import { Choice } from '@/store/slices/questionFilter';
import { changeGradeId, changeRules, changeSelectIds, reset } from '@/store/slices/volume';
import { dispatch } from '@/store/store';
import PaperPublishSetting from './PaperPublishSetting';

jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));
jest.mock('@/nav/navigation', () => ({ ...jest.requireActual('@/nav/navigation'), navigate: jest.fn() }));

/**
 * Id and name are the same, so a text on the screen can be compared directly with an id that is
 * sent.
 */
const named = (...names: string[]) => names.map((name) => ({ id: name, name }));
const press = async (name: string) => fireEvent.click(await screen.findByText(name));
const preselect = (type: Choice.Class | Choice.Work | Choice.QuestionBank, ...ids: string[]) =>
  ids.forEach((selectId) => dispatch(changeSelectIds({ type, selectId })));

async function open(props: Omit<ComponentProps<typeof PaperPublishSetting>, 'hide' | 'hideThen'>) {
  const posted = testServer(
    {
      queryManagedClasses: () => named('35班'),
      listOrganClass: () => named('33班', '35班'),
      queryQbtRedisCustomName: ({ gradeId, subjectId }) => `${String(gradeId)}${String(subjectId)}练习`,
      addClassStudentsCardReelV2s: () => ({ teacherQbrId: 'card' }),
    },
    { gradeDomains: named('八年级', '九年级'), subjectDomains: named('物理', '数学') },
  );
  render(<PopupHost />);
  act(() => defineSheet('InputSetting', PaperPublishSetting)(props));
  // The chip appears once the classes have loaded; before that no class could be chosen or kept.
  await screen.findByText('35班');
  return posted;
}

beforeEach(() => {
  dispatch(reset());
  jest.mocked(navigate).mockClear();
});

test('a paper from the screening keeps its grade and subject, and goes to no class that has no chip', async () => {
  // Differs from the `useGradeId` given below, which has to win.
  dispatch(changeGradeId('九年级'));
  dispatch(changeRules({ isOriginal: false, isSimilarity: true }));
  // The server offers no class `gone`, so it must drop out of `ctchClassIds`.
  preselect(Choice.Class, '35班', 'gone');
  preselect(Choice.Work, 'a work');
  preselect(Choice.QuestionBank, 'an aid');
  await open({ makeType: 2, pushErrorCount: 15, useGradeId: '八年级', useSubjectId: '物理' });
  // The sheet sends the proposed name when none is typed, so it has to arrive before the button is
  // pressed.
  await screen.findByPlaceholderText('八年级物理练习');
  // The server knows two grades and two subjects, which would bring up both rows if the props had
  // not fixed them.
  expect(screen.queryByText(/^(年级|学科)$/)).toBeNull();

  await press('下一步');
  await waitFor(() => expect(navigate).toHaveBeenCalled());
  expect(navigate).toHaveBeenCalledWith(
    'PaperPageLayout',
    expect.objectContaining({
      makeType: 2,
      pushErrorCount: 15,
      gradeId: '八年级',
      subjectId: '物理',
      customName: '八年级物理练习',
      ctchClassIds: ['35班'],
      questionBankIds: ['an aid', 'a work'],
      outFuseSet: '010',
      endTime: new Date().setHours(23, 59, 59, 0),
    }),
  );
});

test("a card from a template is published at once, as the current work of the teacher's own classes only", async () => {
  const posted = await open({ makeType: 4, totalScore: 100, qbrTitleDomains: [], tempCardSuperId: 'template' });
  // No class is chosen yet, which alone keeps the button disabled.
  expect(screen.getByRole('button', { name: '发布' }).getAttribute('aria-disabled')).toBe('true');
  await press('八年级');
  fireEvent.change(await screen.findByPlaceholderText('八年级数学练习'), { target: { value: '周测' } });
  // Tapped before the other sheet opens: that one lists 35班 too, and `findByText` fails on two
  // matches.
  await press('35班');
  await press('更多班级');
  await press('33班');
  // Both sheets may have a button of this name; the last one belongs to the sheet on top.
  fireEvent.click(screen.getAllByRole('button', { name: '关闭' }).at(-1)!);
  // The words stand on the link and in the title of the upper sheet, so a single match means that
  // sheet is gone.
  await waitFor(() => expect(screen.getAllByText('更多班级')).toHaveLength(1));

  await press('发布');
  await waitFor(() => expect(navigate).toHaveBeenCalledWith('PublishSuccess', { id: 'card', name: '周测' }));
  // The array must match in length as well, so a second post would fail here. 35班 is among the
  // managed classes and keeps the 0 of the settings, while 33班 comes from the school's list and
  // gets 1.
  expect(posted('addClassStudentsCardReelV2s')).toMatchObject([
    {
      gradeId: '八年级',
      questionRegroupDomain: { name: '周测', superId: 'template', isShowAnswer: 4 },
      qbrClassSets: [
        { classId: '35班', isPublish: 0 },
        { classId: '33班', isPublish: 1 },
      ],
    },
  ]);
});
