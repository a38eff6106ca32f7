/*
 * Lists the movements of the shown balance, grouped by day and loaded page by page. The store
 * holds the entries, the next page and whether all have been fetched; the screen derives its
 * sections and its footer from them. The first page is requested once a balance is known, and
 * further ones when the rider asks for more. On leaving, or when the balance changes, the history
 * in the store is reset.
 */
import dayjs from 'dayjs';
import { useEffectEvent, useLayoutEffect, useMemo } from 'react';
import { SectionList, View } from 'react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { hasFailed } from '@/core/store/operation';
import { strings } from '@/core/texts/strings';
import { getItemsListByDate } from '@/core/utils/dates';
import { selectCategories } from '@/map/store/selectors';
import { getBalanceHistory, setInitialBalanceHistory } from '@/payments/store/actions';
import { selectBalanceHistory } from '@/payments/store/selectors';
import { getCustomer } from '@/signin/store/actions';
import {
  selectAreBalancesKnown,
  selectClosestBranchId,
  selectHaveBalancesFailed,
} from '@/signin/store/selectors';
import { useListEnd } from '@/ui/components/Footer';
import { LoadFailed, NoRows, RetryButton, Waiting } from '@/ui/components/LoadStates';
import { PressArea } from '@/ui/components/PressArea';
import { pageHeader } from '@/ui/components/pageHeader';
import { Spinner } from '@/ui/components/Spinner';
import { Text } from '@/ui/components/Text';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { createStyles } from '@/ui/theme/createStyles';
import { GUTTER, pageStyles } from '@/ui/theme/pageStyles';
import { BalanceHistoryItem } from '../components/BalanceHistoryItem';
import { selectShownBalance } from '../store/selectors';

/**
 * There is no back button in this header, only one that closes to the wallet, and the swipe back
 * is off. The hardware key still goes one screen back.
 */
export const balanceHistoryNavigationOptions = () =>
  pageHeader({
    title: 'BalanceHistory.title',
    onClose: () => NavigationService.navigate('Payment'),
    gestureEnabled: false,
  });

/** The day as the backend wrote it, without a time zone. */
const dayTitle = (day: string) =>
  dayjs(day)
    .format(strings('BalanceHistory.dateFormat') || 'll')
    .toUpperCase();

/** All movements of the balance, newest first. */
export function BalanceHistory() {
  const colors = Colors.colors;
  const shared = pageStyles(colors);
  const s = styles(colors);
  const dispatch = useDispatch();
  const listEnd = useListEnd();
  const balance = useSelector(selectShownBalance);
  const areBalancesKnown = useSelector(selectAreBalancesKnown);
  // Null as long as the closest branch isn't known.
  const isFarAway = useSelector(selectClosestBranchId) === undefined;
  const haveBalancesFailed = useSelector(selectHaveBalancesFailed);
  // Needed to translate an entry's vehicleCategoryId into the vehicle type that labels a ride.
  const categories = useSelector(selectCategories);
  const history = useSelector(selectBalanceHistory);
  const { balanceHistoryList, inProgress, nextPage, allBalancesFetched } = history;
  // Grouping runs again only when the list itself changes, not when a page starts loading or an
  // error arrives. Entries whose createdAt has the same part before the "T" share a section, so
  // 2024-05-01T08:00 and 2024-05-01T19:30 fall under one day.
  const days = useMemo(
    () =>
      [...getItemsListByDate(balanceHistoryList, 'createdAt', 'T')].map(([key, data]) => ({
        key,
        data,
      })),
    [balanceHistoryList],
  );

  // False while there is no balance, so loadMore does nothing then and balance.id is only read
  // when it exists.
  const hasMore = balance !== undefined && !allBalancesFetched;
  const loadMore = () => {
    if (hasMore) dispatch(getBalanceHistory({ balanceId: balance.id, pageNumber: nextPage }));
  };
  // An effect event sees the values of the latest render, so the effect below can call it without
  // running again each time nextPage or the list changes.
  const loadFirst = useEffectEvent(loadMore);
  useHardwareBack(NavigationService.back);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the wallet may lead here before the balances have come
  useLayoutEffect(() => {
    // Does nothing on a first run without a balance. The effect runs again when the id appears,
    // and that run makes the request.
    loadFirst();
    return () => {
      // Runs on leaving and also before the effect repeats for another balance, so entries of two
      // balances aren't mixed in one list.
      dispatch(setInitialBalanceHistory());
    };
  }, [dispatch, balance?.id]);

  // An empty list has several meanings. With the balances known, or no branch close by, NoRows
  // takes over with the state of the history request. If the balances themselves failed, retrying
  // has to reload the customer, because without a balance loadMore would do nothing. Otherwise the
  // balances are still on their way.
  if (days.length === 0) {
    return (
      <View style={shared.screen}>
        {areBalancesKnown || isFarAway ? (
          <NoRows
            load={history}
            onRetry={loadMore}
            icon="wallet"
            text={strings('BalanceHistory.noBalances')}
          />
        ) : haveBalancesFailed ? (
          <LoadFailed onRetry={() => dispatch(getCustomer({ forceReload: true }))} />
        ) : (
          <Waiting />
        )}
      </View>
    );
  }

  // Failure is checked first: after a failed page hasMore can still be true, and the rider would
  // see the plain button instead of the error. Both the retry and the button call the same
  // loadMore.
  const end = hasFailed(history.errors) ? (
    <>
      <Text style={shared.note}>{strings('Alert.somethingWentWrong')}</Text>
      <RetryButton onRetry={loadMore} />
    </>
  ) : hasMore ? (
    <PressArea onPress={loadMore} style={s.more}>
      <Text style={s.moreText}>{strings('BalanceHistory.loadMore')}</Text>
    </PressArea>
  ) : (
    <Text style={shared.note}>{strings('BalanceHistory.noMoreBalances')}</Text>
  );
  // The rows already loaded stay in place while a further page loads; only the footer changes to a
  // spinner. A ride whose category isn't found gets no vehicle type and is labelled by its kind.
  return (
    <SectionList
      style={shared.screen}
      contentContainerStyle={[shared.inset, listEnd]}
      sections={days}
      initialNumToRender={24}
      stickySectionHeadersEnabled={false}
      renderSectionHeader={({ section }) => (
        <Text accessibilityRole="header" style={[shared.caption, s.day]}>
          {dayTitle(section.key)}
        </Text>
      )}
      renderItem={({ item }) => (
        <BalanceHistoryItem
          movement={item}
          currency={balance?.currency}
          vehicleType={
            categories.find(({ id }) => id === item.vehicleCategoryId)?.appProperties?.type
          }
        />
      )}
      ListFooterComponent={
        <View style={s.footer}>
          {inProgress ? <Spinner size={22} color={colors.PRIMARY} /> : end}
        </View>
      }
    />
  );
}

/**
 * The footer's minimum height exceeds both the spinner and the button of 44, so swapping one for
 * the other doesn't move the list.
 */
const styles = createStyles((colors) => ({
  day: { paddingTop: 20, paddingBottom: 4 },
  footer: { minHeight: 72, alignItems: 'center', justifyContent: 'center' },
  more: { minHeight: 44, justifyContent: 'center', paddingHorizontal: GUTTER },
  moreText: { fontWeight: '700', letterSpacing: 0.6, color: colors.PRIMARY },
}));
