/*
 * Takes a code from the rider and sends it to the store. The typed text lives in this component,
 * while the progress comes back from the store, where it locks the field and marks the button as
 * busy. The button and the keyboard's send key both go through `apply`.
 */
import { useState } from 'react';
import { Keyboard, View } from 'react-native';
import { Colors } from '@/core/palette';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { getTextAlign } from '@/core/utils/direction';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { TextField } from '@/ui/components/TextField';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { GUTTER, pageStyles } from '@/ui/theme/pageStyles';
import { textStyles } from '@/ui/theme/textStyles';
import { redeemVoucher } from '../store/actions';
import { selectRedeemInProgress } from '../store/selectors';

/** Redeems a promotion code or a friend's. */
export function CodeEntry() {
  const colors = Colors.colors;
  const s = styles(colors);
  const dispatch = useDispatch();
  const inProgress = useSelector(selectRedeemInProgress);
  const [voucherCode, setVoucherCode] = useState('');
  // Blanks alone count as empty.
  const isEmpty = voucherCode.trim() === '';
  // The check is needed although the button is disabled for an empty code, because the keyboard's
  // send key calls this as well. The text stays in the field after sending, so a code that was
  // refused can be corrected.
  const apply = () => {
    if (isEmpty) return;
    // The keyboard would cover the new voucher.
    Keyboard.dismiss();
    dispatch(redeemVoucher({ voucherCode }));
  };
  // Capitals, completion and correction are switched off so that the keyboard does not alter a
  // code while it is typed.
  return (
    <View style={s.entry}>
      <TextField
        value={voucherCode}
        onChangeText={setVoucherCode}
        onSubmitEditing={apply}
        editable={!inProgress}
        placeholder={strings('Promotions.enterPromo')}
        autoCapitalize="none"
        autoComplete="off"
        autoCorrect={false}
        returnKeyType="send"
        style={[pageStyles(colors).framed, s.field]}
      />
      <ButtonSubmit
        text={strings('Promotions.apply')}
        call={apply}
        disabled={isEmpty}
        inProgress={inProgress}
      />
    </View>
  );
}

/**
 * The alignment depends on the writing direction. It may be fixed in the sheet because
 * `createStyles` builds a new one when the direction changes.
 */
const styles = createStyles(() => ({
  entry: { gap: 6, paddingHorizontal: GUTTER, paddingTop: 12 },
  field: {
    height: 52,
    paddingHorizontal: 12,
    borderRadius: corners.control,
    ...textStyles.body,
    textAlign: getTextAlign(),
  },
}));
