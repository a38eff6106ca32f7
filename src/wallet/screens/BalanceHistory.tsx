import dayjs from 'dayjs';
import { useEffect, useEffectEvent, useMemo } from 'react';
import { SectionList, View } from 'react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { getItemsListByDate } from '@/core/utils/dates';
import { selectCategories } from '@/map/store/selectors';
import { getBalanceHistory, setInitialBalanceHistory } from '@/payments/store/actions';
import { selectBalanceHistory } from '@/payments/store/selectors';
import { useListEnd } from '@/ui/components/Footer';
import { PressArea } from '@/ui/components/PressArea';
import { pageHeader } from '@/ui/components/pageHeader';
import { Spinner } from '@/ui/components/Spinner';
import { Text } from '@/ui/components/Text';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { createStyles } from '@/ui/theme/createStyles';
import { pageStyles } from '@/ui/theme/pageStyles';
import { BalanceHistoryItem } from '../components/BalanceHistoryItem';
import { selectShownBalance } from '../store/selectors';

export const balanceHistoryNavigationOptions = () =>
  pageHeader({
    title: 'BalanceHistory.title',
    onClose: () => NavigationService.navigate('Payment'),
    gestureEnabled: false,
  });

/** The day as the backend wrote it, in no time zone. */
const dayTitle = (day: string) =>
  dayjs(day)
    .format(strings('BalanceHistory.dateFormat') || 'll')
    .toUpperCase();

/** Where each cent of the balance came from and went, newest first. */
export function BalanceHistory() {
  const colors = Colors.colors;
  const shared = pageStyles(colors);
  const s = styles(colors);
  const dispatch = useDispatch();
  const listEnd = useListEnd();
  const balance = useSelector(selectShownBalance);
  const categories = useSelector(selectCategories);
  const { balanceHistoryList, inProgress, nextPage, allBalancesFetched } =
    useSelector(selectBalanceHistory);
  const days = useMemo(
    () =>
      [...getItemsListByDate(balanceHistoryList, 'createdAt', 'T')].map(([key, data]) => ({
        key,
        data,
      })),
    [balanceHistoryList],
  );

  const hasMore = balance !== undefined && !allBalancesFetched;
  const loadMore = () => {
    if (hasMore) dispatch(getBalanceHistory({ balanceId: balance.id, pageNumber: nextPage }));
  };
  const loadFirst = useEffectEvent(loadMore);
  useHardwareBack(NavigationService.back);
  useEffect(() => {
    loadFirst();
    return () => {
      dispatch(setInitialBalanceHistory());
    };
  }, [dispatch]);

  const spinner = <Spinner size={days.length ? 22 : 30} color={colors.PRIMARY} />;
  if (days.length === 0) {
    return (
      <View style={[shared.screen, shared.centre]}>
        {inProgress ? (
          spinner
        ) : (
          <Text style={shared.message}>{strings('BalanceHistory.noBalances')}</Text>
        )}
      </View>
    );
  }

  const end = hasMore ? (
    <PressArea onPress={loadMore} style={s.more}>
      <Text style={s.moreText}>{strings('BalanceHistory.loadMore')}</Text>
    </PressArea>
  ) : (
    <Text style={shared.note}>{strings('BalanceHistory.noMoreBalances')}</Text>
  );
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
      ListFooterComponent={<View style={s.footer}>{inProgress ? spinner : end}</View>}
    />
  );
}

const styles = createStyles((colors) => ({
  day: { paddingTop: 20, paddingBottom: 4 },
  footer: { height: 72, alignItems: 'center', justifyContent: 'center' },
  more: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 24 },
  moreText: { fontWeight: '700', letterSpacing: 0.6, color: colors.PRIMARY },
}));
