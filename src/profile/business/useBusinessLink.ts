import { useEffect, useEffectEvent, useState } from 'react';
import { APPROVED, REJECTED } from '@/core/constants';
import { type Link, LONGEST_LINK_WAIT } from '@/core/navigation';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { leaveBusiness, updateBusinessRequestState } from './store/actions';
import { selectShownBusiness } from './store/selectors';

const idOf = (text = '') => (/^\d+$/.test(text) ? Number(text) : undefined);

/** Lets the wallet follow the links in a group's mails. The rider is asked before anything is changed. */
export function useBusinessLink(openCard: () => void) {
  const dispatch = useDispatch();
  const hasBusiness = Boolean(useSelector(selectShownBusiness));
  const [wantsCard, setWantsCard] = useState(false);
  const open = useEffectEvent(openCard);

  // A link that opened the app arrives before the rider's groups have loaded.
  useEffect(() => {
    if (!wantsCard) return undefined;
    if (!hasBusiness) {
      const timer = setTimeout(setWantsCard, LONGEST_LINK_WAIT, false);
      return () => clearTimeout(timer);
    }
    setWantsCard(false);
    open();
    return undefined;
  }, [wantsCard, hasBusiness]);

  return function handleBusinessChange({ openBusiness, code, state, ...ids }: Link<'Payment'>) {
    if (openBusiness) setWantsCard(true);
    if (code) dispatch(leaveBusiness({ code, showAlert: true }));
    const groupId = idOf(ids.groupId);
    const requestId = idOf(ids.requestId);
    if (groupId === undefined || requestId === undefined) return;
    if (state === APPROVED || state === REJECTED) {
      dispatch(updateBusinessRequestState({ groupId, requestId, state }));
    }
  };
}
