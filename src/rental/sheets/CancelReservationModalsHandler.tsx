/*
 * Leads the cancellation of a reservation through a bottom sheet with up to two steps, a
 * confirmation and a question about reasons. `flags.cancelling` names the reservation, and
 * clearing it ends the process. Both steps lead to `send`, which dispatches the cancellation at
 * most once and starts to close the sheet, and `closed` clears the flag. Closing the sheet at the
 * confirmation cancels nothing, while closing it at the reasons sends the cancellation without
 * any.
 */
import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { selectRentalSettings } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { useMapScreen } from '@/map/mapScreen/MapScreenContext';
import { cancelReservation } from '@/map/store/actions';
import { selectCategories, selectReservationById } from '@/map/store/selectors';
import { ButtonPair } from '@/ui/components/ButtonPair';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { ModalBottom } from '@/ui/components/ModalBottom';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { Title } from '@/ui/components/Title';
import { Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { ink, inkOn, optionLook } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';

const noTags: string[] = [];

/** Asks before a reservation is cancelled, and for the reasons, as the tenant's settings say. */
export function CancelReservationModalsHandler() {
  const dispatch = useDispatch();
  const { flags, setFlag } = useMapScreen();
  // Falsy as soon as the flag is cleared or the store no longer finds the reservation; `isOver`
  // follows from it.
  const held = useSelector((state) =>
    flags.cancelling ? selectReservationById(state, flags.cancelling.rentalId) : undefined,
  );
  // Kept: the sheet is still closing when the reservation is gone.
  const [reservation] = useState(held);
  const categories = useSelector(selectCategories);
  const { cancelReservationConfirmation } = useSelector(selectRentalSettings);
  // Starts as true when the settings want no confirmation, and the sheet then opens at the
  // reasons. With `skipsReasons` the confirmation shows nonetheless, because the reasons need both
  // `isConfirmed` and `asksWhy`.
  const [isConfirmed, setIsConfirmed] = useState(!cancelReservationConfirmation);
  const [isOpen, setIsOpen] = useState(true);
  // A ref and not state, so a second call sees the change at once, before the next render. It also
  // tells the effect below that the reservation went after a cancellation was sent, when the
  // closing sheet clears the flag by itself.
  const isSent = useRef(false);
  const asksWhy = !flags.cancelling?.skipsReasons;

  // When the reservation runs out, the question closes, and nothing is sent.
  const isOver = !held;
  useEffect(() => {
    if (isOver && !isSent.current) setFlag('cancelling', null);
  }, [isOver, setFlag]);

  // A reservation missing at the first render stays missing, as nothing sets it later; the effect
  // above then clears the flag.
  if (!reservation) return null;

  const { id: rentalId, vehicle } = reservation;
  // The mark is set before the dispatch, so if the reservation leaves the store because of it, the
  // effect doesn't mistake that for one that has run out.
  const send = (request: Parameters<typeof cancelReservation>[0]) => {
    if (isSent.current) return;
    isSent.current = true;
    dispatch(cancelReservation(request));
    setIsOpen(false);
  };
  // Called from `closed` without an argument, it sends the feedback with an undefined description.
  const sendReasons = (ratingDescription?: string) =>
    send({ rentalId, feedback: { rentalId, rating: null, ratingDescription } });
  // If reasons are wanted, a yes only swaps the content of the sheet; nothing is dispatched until
  // they are sent or skipped.
  const confirm = () => {
    if (asksWhy) setIsConfirmed(true);
    else send({ rentalId });
  };
  // May run after `send` has closed the sheet; `isSent` then makes the second `sendReasons` do
  // nothing. After a no, `isConfirmed` is still false, so only the flag is cleared.
  const closed = () => {
    // Skipping the reasons still cancels.
    if (isConfirmed && asksWhy) sendReasons();
    setFlag('cancelling', null);
  };

  // The reasons on offer belong to the vehicle's category. Without a category or tags the list is
  // empty, and the button below it still sends the cancellation.
  const category = categories.find(({ id }) => id === vehicle?.categoryId);
  return (
    <ModalBottom isOpen={isOpen} closeModal={closed}>
      {isConfirmed && asksWhy ? (
        <CancelReservationFeedback
          cancellationTags={category?.sharedProperties?.cancellationTags ?? noTags}
          onDone={sendReasons}
        />
      ) : (
        <CancelReservationConfirmation onNo={() => setIsOpen(false)} onYes={confirm} />
      )}
    </ModalBottom>
  );
}

function CancelReservationConfirmation({ onNo, onYes }: { onNo: () => void; onYes: () => void }) {
  const colors = Colors.colors;
  const s = styles(colors);
  return (
    <>
      <View style={s.header}>
        <View style={s.frame}>
          <Icon name="clock" size={20} color={colors.DANGER} />
        </View>
        <Title style={s.title}>{strings('CancelReservation.confirmationModal.title')}</Title>
      </View>
      <Text style={s.text}>{strings('CancelReservation.confirmationModal.description')}</Text>
      <ButtonPair
        secondary={{ text: strings('Modal.no'), call: onNo }}
        main={{
          guarded: true,
          text: strings('Modal.yes'),
          call: onYes,
          customButtonWrapperStyles: { backgroundColor: colors.DANGER },
          buttonCustomText: { color: inkOn(colors.DANGER) },
        }}
      />
    </>
  );
}

interface FeedbackProps {
  /** Keys of texts, or plain texts. */
  cancellationTags: string[];
  /**
   * Gets one joined text, which has its prefix even when nothing was chosen.
   */
  onDone: (reasons: string) => void;
}

/**
 * Tags are held and sent as they come in, in the order of the choice, and go through `strings`
 * only for display: choosing "b" and then "a" sends "CancelledReasons: b; a".
 */
function CancelReservationFeedback({ cancellationTags, onDone }: FeedbackProps) {
  const s = styles(Colors.colors);
  const [chosen, setChosen] = useState<string[]>([]);
  // Works on the latest list through the updater, so two quick taps both count. A second tap on
  // the same tag removes it.
  const toggle = (tag: string) =>
    setChosen((held) =>
      held.includes(tag) ? held.filter((other) => other !== tag) : [...held, tag],
    );
  return (
    <>
      <Title style={s.question}>{strings('CancelReservation.feedbackModal.title')}</Title>
      <View style={s.tags}>
        {cancellationTags.map((tag) => {
          const isChosen = chosen.includes(tag);
          return (
            <PressArea
              key={tag}
              accessibilityRole="checkbox"
              accessibilityState={{ checked: isChosen }}
              onPress={() => toggle(tag)}
              style={[s.tag, isChosen && s.chosenTag]}
            >
              <Text style={isChosen ? s.chosenTagText : s.tagText}>{strings(tag)}</Text>
            </PressArea>
          );
        })}
      </View>
      <ButtonSubmit
        guarded
        text={strings('CancelReservation.feedbackModal.buttonLabel')}
        call={() => onDone(`CancelledReasons: ${chosen.join('; ')}`)}
      />
    </>
  );
}

/**
 * The ground and the text of a tag take their colours from `optionLook` with the same flag, so a
 * change to one state has to cover both of its styles.
 */
const styles = createStyles((colors) => ({
  header: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  frame: {
    width: 44,
    height: 44,
    borderRadius: corners.control,
    borderWidth: 1,
    borderColor: colors.GRAY_400,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: { flexShrink: 1, ...textStyles.heading },
  text: {
    marginVertical: 20,
    ...textStyles.body,
  },
  question: textStyles.heading,
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, marginVertical: 20 },
  tag: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderRadius: corners.round,
    borderWidth: 1,
    borderColor: colors.GRAY,
    backgroundColor: optionLook(colors, false).ground,
  },
  chosenTag: { backgroundColor: optionLook(colors, true).ground, borderColor: ink(colors) },
  tagText: { ...textStyles.detail, color: optionLook(colors, false).ink },
  chosenTagText: { ...textStyles.detail, color: optionLook(colors, true).ink },
}));
