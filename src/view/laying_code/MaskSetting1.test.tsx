/*
 * Checks that a mode chosen before the classes have loaded isn't undone by their arrival. The
 * server's answer is a promise that the test resolves by hand, between two looks at the copies
 * field.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { testServer } from '@/api/core/testServer';
import { registerProviderComponent } from '@/store/Providers';
import MaskSetting1 from './MaskSetting1';

jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));

test('a choice made while the classes are on their way stays when they arrive', async () => {
  let arrive!: (classes: object[]) => void;
  const classes = new Promise((resolve) => (arrive = resolve));
  testServer({ queryOwnOneQbrClassDetails: () => classes });
  render(registerProviderComponent(() => <MaskSetting1 id="work" hide={jest.fn()} hideThen={jest.fn()} />));
  // With no class known, this tap has to wait for the read; the next tap makes it outdated.
  fireEvent.click(await screen.findByText('每学生一份'));
  fireEvent.click(screen.getByText('按班铺码'));
  expect(screen.queryByLabelText('份数')).not.toBeNull();
  await act(async () => {
    arrive([{ classId: '35', className: '35班' }]);
    // Gives the renders that follow the answer time to finish within act.
    await new Promise((done) => setTimeout(done, 100));
  });
  expect(screen.queryByLabelText('份数')).not.toBeNull();
});
