import { querySmartPensPath } from '@/api/core/paths';
import { write } from '@/api/core/write';
import { settings } from '@/config/build';
import type { BoundPen } from '@/domain/pens/pen';
import { navigate } from '@/nav/navigation';
import { Toast } from '@/popup/Toast';

/** A pen that the school knows and that is nobody's yet may register its holder. */
export const useQueryIsSmartPenBindMutation = write<{ mac: string }, BoundPen[] | null>({
  path: querySmartPensPath,
  loading: '正在处理',
  then: (pens, { mac }, from) => {
    const taken = pens?.findLast(({ bind }) => bind);
    if (!pens?.length) Toast.error(`温馨提示：当前智能笔后台未录入，请联系客服${settings.customerHotline}`);
    else if (taken) Toast.error(`当前智能笔已被${taken.userOrStudentName}绑定`);
    else if (from.isOnTop()) navigate('MacMobileVerify', { mac });
  },
});
