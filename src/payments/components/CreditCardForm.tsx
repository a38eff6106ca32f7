/*
 * Collects a card's number, name, expiry and security code and hands them to `call` once
 * `findProblem` finds nothing wrong. Typed text passes through a formatter or a check into one
 * state object, which feeds the fields again, so they show what was accepted and not what was
 * typed. Refs move the focus from field to field, and the last field's return key and the button
 * lead to the same `submit`. Whether a source is being added is read from the store, not held
 * here.
 */
import { useRef, useState } from 'react';
import { ScrollView, type TextInputProps, View } from 'react-native';
import { Colors } from '@/core/palette';
import { selectPayment } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { isCreditCardNameValid } from '@/core/utils/validation';
import { showAlert } from '@/platform/alert';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { Footer } from '@/ui/components/Footer';
import { StatusBar } from '@/ui/components/StatusBar';
import { Text } from '@/ui/components/Text';
import { TextField, type TextFieldHandle } from '@/ui/components/TextField';
import { useKeyboardOverlap } from '@/ui/components/useKeyboardOverlap';
import { Icon } from '@/ui/icons/Icon';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk, hairline } from '@/ui/theme/ink';
import { leftToRight } from '@/ui/theme/leftToRight';
import { FORM_GUTTER } from '@/ui/theme/pageStyles';
import { textStyles } from '@/ui/theme/textStyles';
import { findProblem, formatCvc, formatExpiry, formatNumber } from '../cardRules';
import { selectIsAddingSource } from '../store/selectors';
import type { TypedCard } from '../typedCard';
import { PaymentProgress } from './PaymentProgress';
import { paymentStyles } from './paymentStyles';

interface CreditCardFormProps {
  /** A step of signing up, with the progress bar and the round button. */
  isStep: boolean;
  /**
   * Gets the card as the fields hold it, already formatted, and only after the check has passed.
   * The form itself sends nothing.
   */
  call(card: TypedCard): void;
}

/**
 * Keyed by what `findProblem` returns. `submit` reads each pair by position, the alert's title
 * first and its description second, so a new kind of problem needs an entry here in that order.
 */
const PROBLEMS = {
  shortName: [
    'PaymentCreditCard.cardNameTooLowTitle',
    'PaymentCreditCard.cardNameTooLowDescription',
  ],
  incomplete: ['PaymentCreditCard.ErrorMessageTitle', 'PaymentCreditCard.ValidationError'],
} as const;

/** The four fields of a card. */
export function CreditCardForm({ isStep, call }: CreditCardFormProps) {
  const colors = Colors.colors;
  const p = paymentStyles(colors);
  const s = styles(colors);
  const { minCardNameCharacters } = useSelector(selectPayment);
  const isBusy = useSelector(selectIsAddingSource);
  // Starts with empty strings, not undefined, so that the fields are controlled from the first
  // render on.
  const [card, setCard] = useState<TypedCard>({ number: '', name: '', expires: '', cvc: '' });
  // The number field needs no ref: it takes the focus by itself and no other field leads to it.
  const name = useRef<TextFieldHandle>(null);
  const expires = useRef<TextFieldHandle>(null);
  const cvc = useRef<TextFieldHandle>(null);
  const keyboard = useKeyboardOverlap();

  // Merges into the held state, not into the `card` of this render, so that two changes arriving
  // before the next render, as when several fields are filled in at once, don't undo each other.
  const change = (fields: Partial<TypedCard>) => setCard((held) => ({ ...held, ...fields }));

  const submit = () => {
    // The keyboard's return key in the last field also ends up here, so the button's progress
    // state alone would not keep the card from being sent twice.
    if (isBusy) return;
    const problem = findProblem(card, minCardNameCharacters);
    // With 'shortName', for example, the alert shows the text of `cardNameTooLowTitle` above that
    // of `cardNameTooLowDescription`, and `call` is not reached. What was typed stays in the
    // fields.
    if (problem) showAlert(strings(PROBLEMS[problem][0]), strings(PROBLEMS[problem][1]));
    else call(card);
  };

  // Builds the props that the four fields share. With `next` the return key moves the focus there,
  // and 'submit' keeps the keyboard up meanwhile; without it, as for the security code, the key
  // blurs the field and submits. The ref is read at the press, because during the first render it
  // is still null.
  const field = (text: string, next?: typeof name): TextInputProps => ({
    placeholder: strings(text),
    selectionColor: colors.PRIMARY,
    autoCorrect: false,
    returnKeyType: next ? 'next' : 'done',
    submitBehavior: next ? 'submit' : 'blurAndSubmit',
    onSubmitEditing: next ? () => next.current?.focus() : submit,
    style: [p.input, s.input],
  });

  // A name that fails its check changes nothing, so its field falls back to the last accepted
  // text. The keyboard's overlap is given to the `Footer` alone; the step layout does without it.
  return (
    <View ref={keyboard.ref} style={p.fill}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={p.stepInset}>
        {isStep && <PaymentProgress />}
        {/* Cards read from left to right in every language. */}
        <View {...leftToRight}>
          <View style={[p.frame, !isStep && s.first]}>
            <View style={s.cell}>
              <Icon name="credit-card" size={18} color={colors.GRAY} />
              <TextField
                {...field('PaymentCreditCard.cardNumber', name)}
                autoFocus
                autoComplete="cc-number"
                inputMode="numeric"
                value={card.number}
                onChangeText={(text) => change({ number: formatNumber(text) })}
              />
            </View>
            <View style={[s.cell, s.below]}>
              <Icon name="user" size={18} color={colors.GRAY} />
              <TextField
                {...field('PaymentCreditCard.owner', expires)}
                ref={name}
                autoComplete="cc-name"
                autoCapitalize="words"
                value={card.name}
                onChangeText={(text) => isCreditCardNameValid(text) && change({ name: text })}
              />
            </View>
            <View style={[s.pair, s.below]}>
              <View style={[s.cell, p.fill]}>
                <TextField
                  {...field('PaymentCreditCard.expires', cvc)}
                  ref={expires}
                  autoComplete="cc-exp"
                  inputMode="numeric"
                  value={card.expires}
                  onChangeText={(text) => change({ expires: formatExpiry(text) })}
                />
              </View>
              <View style={[s.cell, p.fill, s.beside]}>
                <TextField
                  {...field('PaymentCreditCard.cvc')}
                  ref={cvc}
                  autoComplete="cc-csc"
                  inputMode="numeric"
                  value={card.cvc}
                  onChangeText={(text) => change({ cvc: formatCvc(text, card.number) })}
                />
              </View>
            </View>
          </View>
        </View>
        <View style={s.promise}>
          <Icon name="locked" size={18} color={faintInk(colors)} />
          <Text style={[p.note, s.promiseText]}>{strings('PaymentCreditCard.storedSecurely')}</Text>
        </View>
      </ScrollView>
      {isStep ? (
        <View style={p.stepInset}>
          <StatusBar
            lengthDots={2}
            active={2}
            press={submit}
            disabled={false}
            inProgress={isBusy}
          />
        </View>
      ) : (
        <Footer gutter={FORM_GUTTER} keyboard={keyboard.overlap}>
          <ButtonSubmit
            text={strings('PaymentCreditCard.addCard')}
            call={submit}
            inProgress={isBusy}
          />
        </Footer>
      )}
    </View>
  );
}

const styles = createStyles((colors) => {
  // The fields share one frame, so `below` and `beside` draw a line on one side only. With lines
  // on both neighbours, each inner border would be doubled.
  const borderColor = colors.COLORMODE ? hairline(colors) : colors.BLACK_500;
  return {
    first: { marginTop: 24 },
    cell: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: 14 },
    pair: { flexDirection: 'row' },
    below: { borderTopWidth: 1, borderColor },
    beside: { borderStartWidth: 1, borderColor },
    input: { textAlign: 'left', writingDirection: 'ltr' },
    promise: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: 8,
      paddingVertical: 18,
    },
    promiseText: { flexShrink: 1, ...textStyles.note },
  };
});
