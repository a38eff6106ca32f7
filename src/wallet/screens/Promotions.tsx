/*
 * Shows the rider's vouchers and takes new codes. The screen requests the first page and turns a
 * code from a link into a redeem action, while the list below reads nothing but the store. So
 * requests go out through dispatch and results come back through the selectors; the two components
 * pass each other no props.
 */
import { useLayoutEffect } from 'react';
import { FlatList, View } from 'react-native';
import { NavigationService, useLink } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { selectRoaming } from '@/signin/store/selectors';
import { useListEnd } from '@/ui/components/Footer';
import { LoadFailed, Waiting } from '@/ui/components/LoadStates';
import { pageHeader } from '@/ui/components/pageHeader';
import { Text } from '@/ui/components/Text';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { useKeyboardOverlap } from '@/ui/components/useKeyboardOverlap';
import { ink } from '@/ui/theme/ink';
import { pageStyles } from '@/ui/theme/pageStyles';
import { CodeEntry } from '../components/CodeEntry';
import { Fade } from '../components/Fade';
import { PromotionItem } from '../components/PromotionItem';
import { getVouchers, redeemVoucher } from '../store/actions';
import { selectPromotions, selectPromotionsInProgress } from '../store/selectors';

/**
 * Used twice, for the space that the list's end style is computed from and for the height of the
 * fade over it. Keep both on this constant, so that they change together.
 */
const FADE_HEIGHT = 50;

export const promotionsNavigationOptions = () =>
  pageHeader({ title: 'Promotions.headerTitle', onClose: NavigationService.back });

function PromotionList() {
  const colors = Colors.colors;
  const s = pageStyles(colors);
  const dispatch = useDispatch();
  const vouchers = useSelector(selectPromotions);
  const isLoading = useSelector(selectPromotionsInProgress);
  const listEnd = useListEnd(FADE_HEIGHT);
  // Loading is tested before the missing list, so a request under way isn't shown as a failure. It
  // also means that a reload replaces cards already on screen with the spinner.
  if (isLoading) return <Waiting color={ink(colors)} />;
  if (!vouchers) return <LoadFailed onRetry={() => dispatch(getVouchers({ page: 0 }))} />;
  // An empty list is a valid answer, unlike a missing one, so it gets neither the retry view nor a
  // heading.
  if (vouchers.length === 0) return null;
  return (
    <View style={s.fill}>
      <FlatList
        data={vouchers}
        renderItem={({ item, index }) => <PromotionItem data={item} index={index} />}
        ListHeaderComponent={
          <Text accessibilityRole="header" style={s.heading}>
            {strings('Promotions.myPromotions')}
          </Text>
        }
        keyboardDismissMode="on-drag"
        contentContainerStyle={[s.cards, listEnd]}
      />
      <Fade
        at="bottom"
        style={{ position: 'absolute', bottom: 0, width: '100%', height: FADE_HEIGHT }}
      />
    </View>
  );
}

/** Redeems a code, typed or from a link, and lists the vouchers of codes. */
export function Promotions() {
  const dispatch = useDispatch();
  // The code field needs both flags: until the roaming check has finished it stays hidden, even
  // for a rider who turns out not to be roaming.
  const { isRoamingChecked, isUserInRoaming } = useSelector(selectRoaming);
  const { ref, overlap } = useKeyboardOverlap();

  useHardwareBack(() => NavigationService.navigate('Map'));
  // A layout effect runs before the frame is painted, so a state change that the dispatch makes at
  // once is already part of what the rider first sees.
  useLayoutEffect(() => {
    dispatch(getVouchers({ page: 0 }));
  }, [dispatch]);
  useLink('Promotions', (link) => {
    // A link without a code just opens the page; the list is loaded by the effect above in either
    // case.
    if (link.code) dispatch(redeemVoucher({ voucherCode: link.code, ref: link.ref }));
  });

  return (
    <View ref={ref} style={[pageStyles(Colors.colors).screen, { paddingBottom: overlap }]}>
      {isRoamingChecked && !isUserInRoaming && <CodeEntry />}
      <PromotionList />
    </View>
  );
}
