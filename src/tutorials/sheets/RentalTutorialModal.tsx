/*
 * Shows the slides of one tutorial in a sheet, before a step of a ride. The state is the index of
 * the slide, the tick for the dismissal and a mark that the end has been reached. `next` moves
 * forward and, after the last slide, stores a dismissal if one is due, closes the sheet and starts
 * the step, in that order. Leaving by the arrow of the first slide calls `onClose` alone, so the
 * step doesn't run.
 */
import { memo, useEffect, useState } from 'react';
import { Image, Text as PlatformText, View } from 'react-native';
import { height } from '@/core/config';
import { Colors } from '@/core/palette';
import { selectSupportMethods } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { callPhone } from '@/core/utils/addresses';
import { CheckBox } from '@/ui/components/CheckBox';
import { PageDots } from '@/ui/components/PageDots';
import { PressArea } from '@/ui/components/PressArea';
import { Sheet, SheetScrollView } from '@/ui/components/Sheet';
import { Title } from '@/ui/components/Title';
import { backArrow, forwardArrow } from '@/ui/icons/arrows';
import { Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { ink, inkOnPrimary, softInk } from '@/ui/theme/ink';
import { CARD_GUTTER } from '@/ui/theme/pageStyles';
import { sheetSurface } from '@/ui/theme/sheets';
import { textStyles } from '@/ui/theme/textStyles';
import { useLooks } from '@/ui/theme/useLooks';
import { dismissTutorial } from '../dismissed';
import type { RentalTutorialData } from '../selection';
import { slideText } from '../slideText';

interface RentalTutorialModalProps {
  rentalTutorialData: RentalTutorialData;
  /** Called when the sheet has closed, for whatever reason. */
  onClose: () => void;
  /** The only property whose changes reach an open sheet. */
  displayPreRentalTutorial: boolean;
}

/**
 * With a `height` of 800 the sheet is 640 high.
 */
const SHEET_HEIGHT = 0.8 * height;
/**
 * Limits width and height separately: a picture of 400 by 100 gets a frame of 200 by 100.
 * `resizeMode="contain"` keeps its proportions inside that frame.
 */
const MAX_PICTURE = 200;

/** The picture's own size, within limits. */
function usePictureSize(uri: string | undefined) {
  // Used until the first size is known, and kept if it can't be found out.
  const [size, setSize] = useState({ width: 96, height: 96 });
  useEffect(() => {
    // A slide without a picture keeps the size of the one before, which does no harm because
    // nothing is drawn with it.
    if (!uri) return undefined;
    // Sizes may arrive late. The clean-up clears this mark when the slide's picture changes or the
    // sheet goes away, so an answer for the previous picture can't resize the current one.
    let isWanted = true;
    Image.getSize(
      uri,
      (width, height) => {
        if (!isWanted) return;
        setSize({ width: Math.min(width, MAX_PICTURE), height: Math.min(height, MAX_PICTURE) });
      },
      () => {}, // the last size will do
    );
    return () => {
      isWanted = false;
    };
  }, [uri]);
  return size;
}

/**
 * A tutorial before a step of a ride. It is mounted to be shown. Changes of the map behind it must not replace the
 * tutorial or the step.
 */
export const RentalTutorialModal = memo(
  function RentalTutorialModal({ rentalTutorialData, onClose }: RentalTutorialModalProps) {
    // The comparison given to `memo` leaves out `onClose` as well. A parent that passes new
    // functions while `displayPreRentalTutorial` stays the same must expect the old ones to be
    // called.
    const { tutorial, callbackFunction } = rentalTutorialData;
    useLooks();
    const slides = tutorial.slides ?? [];
    // Stays within the slides: `next` raises it only before the last one, and the arrow lowers it
    // only above 0.
    const [index, setIndex] = useState(0);
    // Survives going back and forth, although the checkbox is shown on the last slide only.
    const [isTicked, setIsTicked] = useState(false);
    // Is not reset, since the sheet is about to close. It keeps the button busy while the
    // dismissal is being stored.
    const [isFinishing, setIsFinishing] = useState(false);
    const phone = useSelector(selectSupportMethods).phone;
    // Undefined if there are no slides. `isLast` is then false too, because 0 is compared with -1,
    // and `next` returns at once.
    const slide = slides[index];
    const size = usePictureSize(slide?.image);
    const isLast = index === slides.length - 1;

    const colors = Colors.colors;
    const s = styles(colors);
    const tint = ink(colors);

    // Moves to the next slide, or ends the tutorial. The dismissal is awaited first, so that it is
    // stored before the ride goes on.
    const next = async () => {
      if (!slide) return;
      if (!isLast) {
        setIndex(index + 1);
        return;
      }
      setIsFinishing(true);
      // Reached only after the last slide: a tutorial that was left earlier is not dismissed and
      // can come again, even with `singleView`.
      if (isTicked || tutorial.singleView) {
        await dismissTutorial(tutorial);
      }
      // Comes before the step, so that the owner knows the sheet is closed when the step opens
      // something of its own.
      onClose();
      callbackFunction();
    };

    // Both texts are empty if the slide has neither a valid key nor a text, and their elements are
    // then left out.
    const title = slideText(slide?.translationKeys?.title, slide?.title);
    const description = slideText(slide?.translationKeys?.description, slide?.description);
    // "Next" and "Done" are the same button with another label, so the second half of a double tap
    // on "Next" lands on "Done"; `guarded` is set there for that reason. `key={index}` gives each
    // slide a new scroll view, so a long text starts at its top. The text beside the checkbox is
    // hidden from screen readers because the checkbox carries the same label.
    return (
      <Sheet
        isOpen
        onClose={onClose}
        stops={[SHEET_HEIGHT]}
        style={s.sheet}
        backdropOpacity={0.8}
        swipeToClose={false}
        backButtonClose
      >
        <View style={s.header}>
          <PressArea
            accessibilityLabel={strings('Label.back')}
            hitSlop={10}
            onPress={index === 0 ? onClose : () => setIndex(index - 1)}
          >
            <Icon name={backArrow()} size={30} color={tint} />
          </PressArea>
          {tutorial.customerSupport && phone ? (
            <PressArea
              accessibilityLabel={strings('Alert.support')}
              hitSlop={10}
              onPress={() => callPhone(phone, strings('Profile.phoneError'))}
            >
              <Icon name="phone-fill" size={25} color={tint} />
            </PressArea>
          ) : null}
        </View>

        <View style={s.body}>
          {slide?.image ? (
            <Image
              source={{ uri: slide.image }}
              resizeMode="contain"
              style={[s.picture, size]}
              accessibilityIgnoresInvertColors
            />
          ) : null}
          {title ? <Title style={s.title}>{title}</Title> : null}
          {description ? (
            <SheetScrollView key={index} style={s.description}>
              <PlatformText style={s.text}>{description}</PlatformText>
            </SheetScrollView>
          ) : null}
          {isLast && tutorial.doNotShowAgain && (
            <View style={s.dismiss}>
              <CheckBox
                isChecked={isTicked}
                onChange={() => setIsTicked(!isTicked)}
                accessibilityLabel={strings('Tutorial.dontShowAgain')}
              />
              <PlatformText aria-hidden style={s.dismissText}>
                {strings('Tutorial.dontShowAgain')}
              </PlatformText>
            </View>
          )}
          {slides.length > 1 && (
            <PageDots count={slides.length} index={index} color={colors.BLUE_200} style={s.dots} />
          )}
        </View>

        <PressArea
          accessibilityLabel={strings(isLast ? 'Label.done' : 'Label.next')}
          busy={isFinishing}
          guarded={isLast}
          onPress={next}
          style={s.next}
        >
          <Icon name={forwardArrow()} size={40} color={inkOnPrimary(colors)} />
        </PressArea>
      </Sheet>
    );
  },
  (before, after) => before.displayPreRentalTutorial === after.displayPreRentalTutorial,
);

/**
 * Measured from the top of the sheet. With a `height` of 800 the button starts at 520 and the body
 * is 442 high. Below a header of 66 (24 + 30 + 12) the body ends at 508, which leaves 12 above the
 * button.
 */
const NEXT_TOP = 0.65 * height;
/** Ends above the button. */
const BODY_HEIGHT = NEXT_TOP - 78;

/**
 * `end` and `marginStart` follow the reading direction, so the layout is mirrored for languages
 * written from right to left.
 */
const styles = createStyles((colors) => ({
  sheet: {
    ...sheetSurface(colors),
  },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: CARD_GUTTER,
    paddingTop: 24,
    paddingBottom: 12,
  },
  body: { height: BODY_HEIGHT, alignItems: 'center', paddingHorizontal: CARD_GUTTER },
  // If there is little room, the picture shrinks before the text has to scroll.
  picture: { flexShrink: 1000, minHeight: 60, marginVertical: 16 },
  title: { ...textStyles.title, fontWeight: '700', textAlign: 'center', marginBottom: 12 },
  description: { flexGrow: 0, flexShrink: 1, alignSelf: 'stretch' },
  text: {
    ...textStyles.note,
    fontWeight: '500',
    textAlign: 'center',
    color: colors.COLORMODE ? colors.WHITE : colors.GRAY_700,
  },
  dismiss: { flexDirection: 'row', alignItems: 'center', marginTop: 20 },
  dismissText: {
    flexShrink: 1,
    marginStart: 12,
    ...textStyles.note,
    color: softInk(colors),
  },
  dots: { marginTop: 24 },
  next: {
    position: 'absolute',
    top: NEXT_TOP,
    end: CARD_GUTTER,
    width: 52,
    height: 52,
    borderRadius: corners.round,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.PRIMARY,
  },
}));
