/*
 * Lays out the pick-up sheets: content that scrolls, a foot that stays, and optionally something
 * floating above. The measured height of the content drives the rest, as it is reported to the map
 * and places the floating part. Closing sets that height to 0 and swaps the sheet for a button
 * that opens it again.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/palette';
import { useSheetRoom } from '@/map/mapScreen/sideColumn';
import { useStationSheet } from '@/map/mapScreen/useStationSheet';
import { ButtonSheet } from '@/map/vehicle/ButtonSheet';
import { pillStyles } from '@/map/vehicle/pillStyles';
import { Sheet, type SheetProps, SheetScrollView } from '@/ui/components/Sheet';
import { Text } from '@/ui/components/Text';
import { useBottomInset } from '@/ui/components/useBottomInset';
import { ModalHandle } from '@/ui/station';
import { CARD_GUTTER } from '@/ui/theme/pageStyles';
import { stationsStyles } from '../components/styles';

interface PickUpSheetProps extends Pick<SheetProps, 'animateOpening'> {
  children: ReactNode;
  /** The main button, which stays in place while the rest scrolls. */
  foot: ReactNode;
  /** The label of the button that opens the sheet again after a swipe. Without it the sheet can't be closed. */
  returnLabel?: string;
  /** Floats above the sheet. */
  above?: ReactNode;
}

/**
 * Space between the sheet and what floats above it: with an inset of 34 and a height of 300,
 * `above` sits 346 from the bottom.
 */
const GAP = 12;

/** A sheet as high as its content. The map beside it can be used. */
export function PickUpSheet({ children, foot, above, returnLabel, ...sheet }: PickUpSheetProps) {
  const reportHeight = useStationSheet();
  const inset = useBottomInset();
  const maxHeight = useSheetRoom();
  const [isOpen, setIsOpen] = useState(true);
  // Stays 0 until the first layout, so `above` doesn't flash at the bottom edge before the sheet
  // has been measured.
  const [contentHeight, setContentHeight] = useState(0);
  const height = isOpen ? contentHeight : 0;
  // The arrow returns the result of `reportHeight`, so if that is a function, React runs it as the
  // cleanup before the next report and on unmount.
  useEffect(() => reportHeight(height), [height, reportHeight]);

  // An empty label still counts as one; only undefined keeps the sheet open.
  const swipeToClose = returnLabel !== undefined;
  const shared = stationsStyles(Colors.colors);
  return (
    <>
      {!isOpen && (
        <ButtonSheet onPress={() => setIsOpen(true)}>
          <Text style={pillStyles(Colors.colors).text}>{returnLabel}</Text>
        </ButtonSheet>
      )}
      {height > 0 && above ? (
        <View style={[s.above, { bottom: inset + height + GAP }]}>{above}</View>
      ) : null}
      <Sheet
        {...sheet}
        isOpen={isOpen}
        onClose={() => setIsOpen(false)}
        swipeToClose={swipeToClose}
        coverScreen={false}
        hasBackdrop={false}
        style={[shared.sheet, s.sheet]}
      >
        <View
          onLayout={({ nativeEvent }) => setContentHeight(nativeEvent.layout.height)}
          style={{ maxHeight, paddingTop: swipeToClose ? 30 : 20 }}
        >
          {swipeToClose && <ModalHandle />}
          <SheetScrollView style={s.body} contentContainerStyle={s.content}>
            {children}
          </SheetScrollView>
          <View style={shared.sheetContent}>{foot}</View>
        </View>
      </Sheet>
    </>
  );
}

/**
 * `paddingTop: 0` overrides the shared sheet style, because the measured view brings its own
 * padding and that has to be part of the height. `flexGrow: 0` keeps short content from stretching
 * the sheet.
 */
const s = StyleSheet.create({
  sheet: { paddingTop: 0 },
  body: { flexGrow: 0 },
  content: { paddingHorizontal: CARD_GUTTER },
  above: { position: 'absolute', alignSelf: 'center' },
});
