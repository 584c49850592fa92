/*
 * Drives the choosing screen through one save that both adds and removes a teacher, with the
 * adding refused, and checks that only the error is shown.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { testServer } from '@/api/core/testServer';
import { useParams } from '@/nav/useParams';
import { Toast } from '@/popup/Toast';
import { registerProviderComponent } from '@/store/Providers';
import FavoriteListSet from './FavoriteListSet';

jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));
jest.mock('@/nav/useParams');
jest.mock('@/popup/Toast');

/**
 * The name doubles as the id, so two tiles built from one name are the same teacher although they
 * are different objects.
 */
const tile = (name: string) => ({ id: name, organId: 'school', userId: name, userDomain: { id: name, name } });

test('a refused teacher is not covered by the success of a removal', async () => {
  jest.useFakeTimers();
  testServer({
    queryOwnUserOcSumDetails: () => [tile('孙国平'), tile('刘洋')],
    addUserOcFavorites: () => Promise.reject(new Error('服务繁忙')),
  });
  const favoriteData = [
    {
      id: 'favourite',
      favoriteOrganId: 'school',
      favoriteType: 2,
      favoriteId: '孙国平',
      favoriteUserDomain: { id: '孙国平', name: '孙国平' },
      ocType: 1,
    },
  ];
  // The first teacher starts out ticked. The clicks below untick that one and tick the second,
  // which gives the save one removal and one addition.
  jest.mocked(useParams).mockReturnValue({ type: 2, oldData: [tile('孙国平')], favoriteData });
  render(registerProviderComponent(FavoriteListSet));
  // The fake clock moves on by 700 ms within act after each press, so that due timers and the
  // updates they cause are done before the next press.
  for (const text of ['孙国平', '刘洋', '确定']) {
    fireEvent.click(await screen.findByText(text));
    await act(() => jest.advanceTimersByTimeAsync(700));
  }
  expect(Toast.error).toHaveBeenCalledWith('服务繁忙', undefined);
  // The refused addition must end the save before the removal is sent, or the removal's success
  // could hide the error.
  expect(Toast.success).not.toHaveBeenCalled();
});
