/*
 * Presents the chosen vehicle category, as a feature list and a description, for the rider to
 * confirm. The category, the station's street and the screen that follows come from the store,
 * while the visible text is local state. When the category has both texts, a tab bar switches
 * between them; otherwise the one that applies stands under a plain heading. The dialog footer
 * receives the next screen and a callback that reports the confirmation to analytics.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { FEATURES_SECTION } from '@/core/constants';
import { Colors } from '@/core/palette';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { CachedImage } from '@/ui/components/CachedImage';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk, hairline, ink } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';
import { BookingAnalyticsEvents, sendBookingAnalytics } from '../analytics';
import { BookingDialogStatus } from '../components/BookingDialogStatus';
import { FeatureList } from '../components/FeatureList';
import { Step, stepStyles } from '../components/Step';
import { StepTitle } from '../components/StepTitle';
import { selectBookingStation } from '../store/selectors';
import { selectDraftCategory, selectStepAfterFeatures } from '../store/steps';

/**
 * The order here is the order of the tabs on screen. Each word is also the last part of a
 * translation key, so 'features' becomes 'Bookings.featuresAndDescription.features', and a renamed
 * word needs a renamed text.
 */
const TABS = ['features', 'description'] as const;
type Tab = (typeof TABS)[number];

const nameOf = (tab: Tab) => strings(`Bookings.featuresAndDescription.${tab}`);

/** The chosen category's features. */
export function VehicleFeatures() {
  const colors = Colors.colors;
  const s = styles(colors);
  const category = useSelector(selectDraftCategory);
  const street = useSelector(selectBookingStation).contactInfo?.address?.street;
  const nextScreen = useSelector(selectStepAfterFeatures);
  // A missing category, a missing list and an empty list all give false, so the checks below need
  // just this one flag.
  const hasFeatures = Boolean(category?.sharedProperties?.vehicleCategoryFeatures?.length);
  // The first tab is settled once, when the screen mounts. A category without features opens on
  // its description, so the rider does not land on an empty list.
  const [tab, setTab] = useState<Tab>(hasFeatures ? 'features' : 'description');

  // The analytics event belongs to the press. A screen that opens on the description because there
  // are no features does not send it.
  function show(chosen: Tab) {
    setTab(chosen);
    if (chosen === 'description') sendBookingAnalytics(BookingAnalyticsEvents.DescriptionViewed);
  }

  return (
    <Step section={FEATURES_SECTION} title={<StepTitle text={category?.name} />}>
      <ScrollView contentContainerStyle={stepStyles(colors).list}>
        {street ? (
          <View style={s.street}>
            <Icon name="map-pin" size={16} color={colors.ACTIVE} />
            <Text>{street}</Text>
          </View>
        ) : null}
        <CachedImage uri={category?.appProperties?.image} style={stepStyles(colors).picture} />
        {hasFeatures && category?.description ? (
          <View accessibilityRole="tablist" style={s.tabs}>
            {TABS.map((each) => (
              <PressArea
                key={each}
                accessibilityRole="tab"
                aria-selected={each === tab}
                onPress={() => show(each)}
                style={[s.tab, each === tab && s.shown]}
              >
                <Text style={[s.heading, each !== tab && s.faint]}>{nameOf(each)}</Text>
              </PressArea>
            ))}
          </View>
        ) : (
          <Text accessibilityRole="header" style={s.heading}>{`${nameOf(tab)}:`}</Text>
        )}
        {tab === 'features' ? (
          <FeatureList category={category} />
        ) : (
          <Text style={s.description}>{category?.description}</Text>
        )}
      </ScrollView>
      <BookingDialogStatus
        nextScreen={nextScreen}
        onNext={() => sendBookingAnalytics(BookingAnalyticsEvents.VehicleConfirmed)}
      />
    </Step>
  );
}

/**
 * The tabs share the row equally through `flex: 1`. `shown` changes just the colour of the bottom
 * border, so its 2 points of height are there in both states and the text does not jump when the
 * tab changes.
 */
const styles = createStyles((colors) => ({
  street: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  tabs: { flexDirection: 'row' },
  tab: {
    flex: 1,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 2,
    borderBottomColor: hairline(colors),
  },
  shown: { borderBottomColor: ink(colors) },
  heading: { ...textStyles.note, fontWeight: '700', letterSpacing: 0.5 },
  faint: { color: faintInk(colors) },
  description: { paddingVertical: 10, ...textStyles.body },
}));
