/*
 * Lets the rider pick how often travel reports come, as a group of radio buttons with one option
 * chosen at a time. The choice is an index in local state and is gone when the page unmounts.
 * `NextPage` is used here without `onNext`, so nothing carries the choice further.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { NavigationService, type ScreenProps } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { Tick } from '@/ui/components/Tick';
import { Title } from '@/ui/components/Title';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { createStyles } from '@/ui/theme/createStyles';
import { profileStyles } from '../../components/profileStyles';
import { type BusinessParams, businessHeader, TITLE } from './header';
import { NextPage } from './NextPage';

declare module '@/core/navigation/params' {
  interface RouteParams {
    BusinessTravelReports: BusinessParams | undefined;
  }
}

export const businessTravelReportsNavigationOptions = ({
  route,
}: ScreenProps<'BusinessTravelReports'>) =>
  businessHeader(route.params, {
    title: TITLE,
    // Names the payment page instead of going back, so the arrow leads there even if the page was
    // opened from elsewhere. Hardware back follows the history.
    onBack: () => NavigationService.navigate('BusinessPayment'),
  });

/**
 * Keys of texts, translated when they are drawn. They double as React keys, so each has to be
 * unique, and their order decides what an index in `selected` means.
 */
const FREQUENCIES = ['BusinessAccount.businessWeekly', 'BusinessAccount.businessMonthly'];

/** The backend can't store this choice, so no other screen leads here, and "Next" does nothing. */
export function BusinessTravelReports() {
  const colors = Colors.colors;
  const s = profileStyles(colors);
  const own = styles(colors);
  // Index 0 is the weekly option, so one option is chosen from the start and there is no empty
  // choice to handle.
  const [selected, setSelected] = useState(0);
  useHardwareBack(NavigationService.back);
  return (
    <NextPage>
      <Title accessibilityRole="header" style={s.headline}>
        {strings('BusinessAccount.businessTravelReports')}
      </Title>
      <Text style={s.paragraph}>{strings('BusinessAccount.businessTravelParagraph')}</Text>
      <View accessibilityRole="radiogroup" style={s.stack}>
        {FREQUENCIES.map((frequency, index) => {
          // One comparison drives the tick, the border and the state told to screen readers, so
          // the three can't disagree.
          const checked = index === selected;
          return (
            <PressArea
              key={frequency}
              accessibilityRole="radio"
              accessibilityState={{ checked }}
              onPress={() => setSelected(index)}
              style={[s.card, s.row, own.option, checked && own.chosen]}
            >
              <Tick isSelected={checked} color={colors.SUCCESS_100} />
              <Text style={s.value}>{strings(frequency)}</Text>
            </PressArea>
          );
        })}
      </View>
    </NextPage>
  );
}

/**
 * The unchosen option has a border too, a transparent one of the same width, so that choosing it
 * changes a colour and doesn't shift the content by 2 points.
 */
const styles = createStyles((colors) => ({
  option: { minHeight: 56, borderWidth: 2, borderColor: 'transparent' },
  chosen: { borderColor: colors.SUCCESS_100 },
}));
