/*
 * Shows the point of interest selected in the store as a sheet over the map. The selection drives
 * everything: while there is none, nothing is rendered, and closing the sheet clears it. Other
 * parts of the map screen can close the sheet through `pointOfInterestRef`. The sheet reports its
 * height through `useStationSheet`, which is also given the point's position, and `Facts` lists
 * whatever details the point has.
 */
import { useEffect, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import { width } from '@/core/config';
import { Colors } from '@/core/palette';
import type { PointOfInterest } from '@/core/records/branch';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { callPhone, openExternalURL } from '@/core/utils/addresses';
import { checkIsValidDescriptionKey } from '@/core/utils/text';
import { isValidURL, isValidUrl } from '@/core/utils/validation';
import { setSelectedDockingStation } from '@/stations/store/actions';
import { CachedImage } from '@/ui/components/CachedImage';
import { PressArea } from '@/ui/components/PressArea';
import { Sheet, type SheetRef, SheetScrollView } from '@/ui/components/Sheet';
import { SimpleCarousel } from '@/ui/components/SimpleCarousel';
import { Text } from '@/ui/components/Text';
import {
  Address,
  ModalHandle,
  OpeningTime,
  PhoneNumber,
  Separator,
  StationTitle,
} from '@/ui/station';
import { createStyles } from '@/ui/theme/createStyles';
import { CARD_GUTTER } from '@/ui/theme/pageStyles';
import { sheetCorners, sheetSurface } from '@/ui/theme/sheets';
import { textStyles } from '@/ui/theme/textStyles';
import { useMapScreen } from '../mapScreen/MapScreenContext';
import { useSheetRoom } from '../mapScreen/sideColumn';
import { useStationSheet } from '../mapScreen/useStationSheet';
import { selectOCPIStation, selectPointsOfInterest, selectSharingVehicle } from '../store/actions';

/** The point's own pictures, else its category's. */
function picturesOf({ images, category }: PointOfInterest): string[] {
  // An empty list counts as no pictures, so the category's picture gets its turn.
  if (images?.detailImages?.length) return images.detailImages;
  // Yields one picture or none: a missing or malformed address is filtered out, and the caller
  // then leaves out the carousel.
  return [category?.images?.detailsImage?.url].filter(isValidUrl);
}

/** A point of interest: its pictures, address and opening hours. The map beside it can be used. */
export function PointOfInterestModal() {
  const colors = Colors.colors;
  const s = styles(colors);
  const dispatch = useDispatch();
  const { pointOfInterestRef } = useMapScreen();
  const point = useSelector(({ map }) => map.pointsOfInterest.selectedPoint);
  const sheet = useRef<SheetRef>(null);
  const reportHeight = useStationSheet(point?.position);
  const maxHeight = useSheetRoom({ hasPill: false });
  // Closing goes by way of the sheet instead of clearing the selection directly, since that would
  // take the sheet away in the same moment. When no sheet is rendered, the call does nothing.
  useImperativeHandle(pointOfInterestRef, () => ({ close: () => sheet.current?.close() }));

  // The map shows one selection at a time, so the station, the docking station and the sharing
  // vehicle are let go. This happens on mount and is not repeated when the rider goes from one
  // point to another.
  useEffect(() => {
    dispatch(selectOCPIStation(null));
    dispatch(setSelectedDockingStation(null));
    dispatch(selectSharingVehicle(false));
  }, [dispatch]);

  // Has to stay below the hooks, because React needs the same hooks in the same order whether or
  // not a point is selected.
  if (!point) return null;
  const pictures = picturesOf(point);
  return (
    <Sheet
      ref={sheet}
      isOpen
      onHeight={reportHeight}
      onClose={() => dispatch(selectPointsOfInterest(null))}
      coverScreen={false}
      hasBackdrop={false}
      style={s.surface}
    >
      <View style={[s.frame, { maxHeight }]}>
        <SheetScrollView>
          {pictures.length > 0 && (
            <SimpleCarousel
              data={pictures}
              renderItem={(uri) => <CachedImage uri={uri} fit="cover" style={s.picture} />}
              dotColor={colors.GRAY}
              dotCurrentColor={colors.WHITE}
            />
          )}
          <View style={[s.content, pictures.length === 0 && s.belowHandle]}>
            <Facts point={point} />
          </View>
        </SheetScrollView>
      </View>
      {pictures.length === 0 && <ModalHandle />}
    </Sheet>
  );
}

/**
 * Each detail appears just when the point has it, so a point with nothing but a name gives a
 * single line. Opening hours need at least one entry with a time; a list of entries without times
 * is left out.
 */
function Facts({ point }: { point: PointOfInterest }) {
  const s = styles(Colors.colors);
  const { translationKeys, address, phoneNumber, url } = point;
  const entries = point.openingInformation?.openingTimeEntries;
  // The point's own description goes before its category's. `find` takes the first key that passes
  // the check, so an unusable key of the point falls through to the category's, and with none left
  // the description and its separator are dropped.
  const keys = [translationKeys?.description, point.category?.defaultTranslationKeys?.description];
  const description = keys.find(checkIsValidDescriptionKey);
  return (
    <>
      {translationKeys?.name ? <StationTitle name={translationKeys.name} /> : null}
      {address ? <Address address={address} position={point.position} /> : null}
      {phoneNumber ? (
        <PhoneNumber
          phoneNumber={phoneNumber}
          onPress={() => callPhone(phoneNumber, strings('Profile.phoneError'))}
        />
      ) : null}
      {entries?.some(({ time }) => time) && <OpeningTime timeEntries={entries} />}
      {description && (
        <>
          <Separator />
          <Text style={s.description}>{strings(description)}</Text>
        </>
      )}
      {url && isValidURL(url) ? (
        <>
          {!keys.some(Boolean) && <Separator />}
          <PressArea accessibilityRole="link" onPress={() => openExternalURL(url)} style={s.link}>
            <Text style={s.linkText}>{strings('PointsOfInterest.website')}</Text>
          </PressArea>
        </>
      ) : null}
    </>
  );
}

/**
 * `belowHandle` follows `content` in the style list, so without pictures its 38 replaces the 18
 * above the text and makes room for the handle. With pictures the carousel is at the top and 18 is
 * enough. The frame can shrink to fit the room the map screen allows, and `overflow` cuts the
 * pictures to its rounded corners.
 */
const styles = createStyles((colors) => {
  return {
    surface: sheetSurface(colors),
    frame: { ...sheetCorners, flexShrink: 1, minHeight: 250, overflow: 'hidden' },
    picture: { width, height: 165, backgroundColor: colors.GRAY_20 },
    content: { paddingTop: 18, paddingBottom: 20, paddingHorizontal: CARD_GUTTER },
    belowHandle: { paddingTop: 38 },
    description: {
      marginTop: 15,
      ...textStyles.detail,
    },
    link: { alignSelf: 'flex-start', minHeight: 44, justifyContent: 'center', marginBottom: -10 },
    linkText: { ...textStyles.body, fontWeight: '600', color: colors.BLUE_200 },
  };
});
