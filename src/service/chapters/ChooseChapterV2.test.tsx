/*
 * Tests the chapter sheet together with its real hooks against a simulated server, from the taps
 * to what `submit` gets. `open` answers the textbook queries, renders the sheet within the
 * providers and returns the posted requests along with a `save` that presses 保存 and gives back the
 * choice.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { testServer } from '@/api/core/testServer';
import { registerProviderComponent } from '@/store/Providers';
import ChooseChapterV2 from './ChooseChapterV2';
import type { ChapterStart } from './useChapterChoice';

jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));

const named = (...names: string[]) => names.map((name) => ({ id: name, name }));
/**
 * Same name, different ids: only the id shows which of the two was taken.
 */
const reviews = ['review 1', 'review 2'].map((id) => ({ id, name: '复习' }));
/**
 * Keyed by grade and semester joined, as the tree query below looks them up.
 */
const trees: Record<string, unknown> = {
  八年级上学期: named('勾股定理'),
  九年级上学期: named('方程'),
  九年级下学期: [...named('相似'), { id: '圆', name: '圆', children: [...named('切线'), ...reviews] }],
};

function open(start: Partial<ChapterStart>, queryGSES = (): unknown => ({ editions: named('人教版') })) {
  const posted = testServer({
    queryGSES,
    // Only 九年级 has a second semester, so a change to 八年级 leaves place 1 beyond the list.
    querySemesterByGSE: ({ gradeId }) => (gradeId === '九年级' ? named('上学期', '下学期') : named('上学期')),
    queryChapterKnowledgeTree: ({ gradeId, semester }) => trees[[gradeId, semester].join('')],
  });
  const submit = jest.fn();
  const props = { grades: named('八年级', '九年级'), subjects: named('数学'), gradeId: '九年级', ...start, submit };
  render(registerProviderComponent(() => <ChooseChapterV2 {...props} hide={jest.fn()} hideThen={jest.fn()} />));
  async function save() {
    await press('保存');
    return submit.mock.lastCall[0] as unknown;
  }
  return { posted, save };
}
const press = async (name: string) => fireEvent.click(await screen.findByRole('button', { name }));

// A whole chapter, its first section and its last. The section wheel holds 圆 itself, 切线, review 1
// and review 2, so the last id stands at place 3.
test.each(['圆', '切线', 'review 2'])('it opens on %s', async (id) => {
  const { save } = open({ semesterId: '下学期', chapterKnowledge: id });
  await screen.findByText('全部');
  expect(await save()).toMatchObject({ id, gradeId: '九年级', subjectId: '数学', editionId: '人教版' });
  // With one subject and one edition there is nothing to choose, so neither row is drawn.
  expect(screen.queryByText(/^(学科|版本)$/)).toBeNull();
});

test('of two sections with one name, the one that was turned to is taken', async () => {
  const { save } = open({ semesterId: '下学期' });
  await screen.findByText('相似');
  await press('圆');
  fireEvent.click(screen.getAllByText('复习')[1]!);
  expect(await save()).toMatchObject({ id: 'review 2', name: '复习' });
});

// A new grade resets edition, chapter and section but not the semester: place 1 isn't below the
// new length of 1, so it falls back to 0.
test('a semester that the next grade lacks gives way to its first', async () => {
  const { save } = open({});
  await screen.findByText('方程');
  await press('下学期');
  await press('圆');
  await press('八年级');
  await screen.findByText('勾股定理');
  expect(await save()).toMatchObject({ id: '勾股定理', semesterId: '上学期' });
});

test('a failed read is not taken for a book without chapters, and can be repeated', async () => {
  // The one rejection is used up by the first call; later calls get the editions.
  const editions = jest.fn().mockRejectedValueOnce(new Error('系统繁忙'));
  open({}, editions.mockResolvedValue({ editions: named('人教版') }));
  expect(screen.queryByText('暂无章节')).toBeNull();
  await press('重新加载');
  await screen.findByText('方程');
});

test("an open course takes the teacher's own editions, and without any there is no chapter", async () => {
  const { posted, save } = open({ type: 1 });
  await screen.findByText('下学期');
  expect(screen.queryByText('暂无章节')).not.toBeNull();
  expect(await save()).toMatchObject({ id: undefined, editionId: undefined });
  // Without an edition no tree is asked for, and the general list of editions isn't either.
  expect([...posted('queryGSES'), ...posted('queryChapterKnowledgeTree')]).toEqual([]);
});
