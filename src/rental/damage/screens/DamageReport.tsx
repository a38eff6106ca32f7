/*
 * Shows a vehicle's approved damages, the parts the rider has selected and those still on offer,
 * as tiles and partly as dots on a picture. The vehicle is fixed on opening; its category supplies
 * the parts, and the store the damages and the selected codes, which are matched by code. Pressing
 * a tile puts the code into the store and opens the description. Closing clears damages, saved
 * reports and selection, so that the next vehicle starts without them.
 */
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { NavigationService, type ScreenProps } from '@/core/navigation';
import { Colors } from '@/core/palette';
import type { VehiclePart } from '@/core/records/vehicle';
import { useDispatch, useSelector, useStore } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { setCheckingDamageReport } from '@/map/store/actions';
import { selectSelectedVehicle } from '@/map/store/selectors';
import { useCategory } from '@/map/useCategory';
import { pageHeader } from '@/ui/components/pageHeader';
import { Text } from '@/ui/components/Text';
import { useBottomInset } from '@/ui/components/useBottomInset';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { createStyles } from '@/ui/theme/createStyles';
import { ink } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';
import { ButtonSupportPhone } from '../components/ButtonSupportPhone';
import { DamageTab } from '../components/DamageTab';
import { PartsPicture } from '../components/PartsPicture';
import * as actions from '../store/actions';
import { selectSubject } from '../store/selectors';

declare module '@/core/navigation/params' {
  interface RouteParams {
    /** By default the selected vehicle. */
    DamageReport: { vehicleId?: number } | undefined;
  }
}

export function damageReportNavigationOptions(): NativeStackNavigationOptions {
  return {
    ...pageHeader({ title: 'DamageReport.headerTitle', onBack: NavigationService.back }),
    headerRight: () => <ButtonSupportPhone />,
  };
}

/** Tenants hide a part by a text that is empty or begins with a bracket. */
const isOffered = ({ name }: VehiclePart) => /^[^[]/.test(strings(name));
/**
 * A hidden part can still appear as a known damage, and then shows its raw name. A text "Seat" is
 * shown as it is, whereas "[Seat]" or an empty text gives way to part.name.
 */
const labelOf = (part: VehiclePart) => (isOffered(part) ? strings(part.name) : part.name);

/** A vehicle's known damages, and the parts that can be reported. */
export function DamageReport({ route }: ScreenProps<'DamageReport'>) {
  const colors = Colors.colors;
  const s = styles(colors);
  const dispatch = useDispatch();
  const store = useStore();
  const inset = useBottomInset();
  // Kept: the reservation may run out while the rider writes.
  const [subject] = useState(() => {
    const state = store.getState();
    // A vehicle given by the route goes before the selected one. If no subject is found, no
    // damages are requested and pressing a tile does nothing.
    return selectSubject(state, route.params?.vehicleId ?? selectSelectedVehicle(state).id);
  });
  const category = useCategory(subject?.categoryId);
  const damages = useSelector(({ damage }) => damage.getDamages.damages);
  const showsDots = useSelector(({ auth }) => auth.settings.vehicles.damageReport.showRedDots);
  const chosen = useSelector(({ damage }) => damage.selectedSlots);
  useHardwareBack(() => NavigationService.navigate('Map'));

  // The subject never changes after the first render, so damages are requested once and the
  // cleanup waits until the screen closes. Opening the description on top does not close it, which
  // is why the selection is still there on return.
  useEffect(() => {
    if (subject) dispatch(actions.getDamages({ vehicleId: subject.vehicleId }));
    return () => {
      dispatch(setCheckingDamageReport(false));
      dispatch(actions.clearDamages());
      dispatch(actions.clearSavedParts());
    };
  }, [dispatch, subject]);

  // Empty until the category is known, which leaves the screen without tiles.
  const parts = category?.sharedProperties?.parts ?? [];
  // Yields one entry per approved damage, so a part damaged twice gets two tiles. `place` is the
  // index in the full list and serves as the key, since the code may repeat: for SEAT approved,
  // SEAT reported, SEAT approved the places are 0 and 2. A damage whose code the category lacks is
  // left out.
  const approved = damages.flatMap((damage, place) => {
    const part = parts.find(({ code }) => code === damage.part);
    return part && damage.state === 'APPROVED' ? [{ ...part, place }] : [];
  });
  // Keeps the order in which the rider selected the parts. A code that the category lacks yields
  // an empty array, which flatMap drops.
  const selectedSlots = chosen.flatMap((code) => parts.find((part) => part.code === code) ?? []);

  const describe = (part: VehiclePart) => {
    if (!subject) return;
    // Must come before the navigation, because the description reads the code from the store when
    // it first renders. It also selects the part, so the tile moves to the upper group even if
    // nothing is written.
    dispatch(actions.setPart(part.code));
    NavigationService.navigate('DamageDescription', { part: labelOf(part), subject });
  };

  // Known damages get no `press`, so they can only be looked at. The lower group leaves out just
  // the selected parts: one with an approved damage stays on offer there and can be reported
  // again.
  return (
    <ScrollView style={s.screen} contentContainerStyle={{ paddingBottom: 20 + inset }}>
      <PartsPicture
        uri={category?.sharedProperties?.imageUrl}
        parts={showsDots ? [...approved, ...selectedSlots] : []}
      />
      <Text accessibilityRole="header" style={s.select}>
        {strings('DamageReport.select')}
      </Text>
      <View style={s.tiles}>
        {approved.map((part) => (
          <DamageTab
            key={part.place}
            isMarked
            icon="check"
            text={labelOf(part)}
            accessibilityLabel={strings('DamageReport.known', { part: labelOf(part) })}
          />
        ))}
        {selectedSlots.map((part) => (
          <DamageTab
            key={part.code}
            isMarked
            icon="edit"
            text={labelOf(part)}
            accessibilityLabel={strings('DamageReport.edit', { part: labelOf(part) })}
            press={() => describe(part)}
          />
        ))}
      </View>
      <View style={[s.divider, selectedSlots.length > 0 && { backgroundColor: ink(colors) }]} />
      <View style={s.tiles}>
        {parts
          .filter((part) => isOffered(part) && !chosen.includes(part.code))
          .map((part) => (
            <DamageTab
              key={part.code}
              icon="plus"
              text={labelOf(part)}
              press={() => describe(part)}
            />
          ))}
      </View>
    </ScrollView>
  );
}

/**
 * The margins of 15 on both sides and the gap of 12 make the 42 that DamageTab takes off the
 * screen's width. At a width of 390 a tile is 174 wide, and two of them fill the row: 15 + 174 +
 * 12 + 174 + 15.
 */
const styles = createStyles((colors) => ({
  screen: { flex: 1, backgroundColor: colors.BACKGROUND },
  select: {
    marginHorizontal: 15,
    marginBottom: 6,
    ...textStyles.detail,
    color: colors.GRAY_700,
  },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 12, marginHorizontal: 15, marginTop: 6 },
  divider: {
    height: 2,
    marginHorizontal: 15,
    marginTop: 12,
    marginBottom: 6,
    backgroundColor: colors.GRAY,
  },
}));
