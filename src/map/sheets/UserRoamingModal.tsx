/*
 * Shows its notice in a bottom sheet that is open from the first render. Whether the sheet is open
 * is local state, while the fact that the rider has read the notice goes to the store. The button
 * changes only the local state; the dispatch sits in `closeModal`, so a new way of closing has to
 * end there too, or the store never learns of it.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { useDispatch } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { setRoamingInfoRead } from '@/signin/store/actions';
import { ModalBottom } from '@/ui/components/ModalBottom';
import { ModalHeader, ModalText } from '@/ui/components/ModalElements';
import { Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';

/** Tells a roaming rider which ways to pay work here. */
export function UserRoamingModal() {
  const colors = Colors.colors;
  const s = styles(colors);
  const dispatch = useDispatch();
  const [isOpen, setIsOpen] = useState(true);
  const title = strings('InternationalisationModal.title');
  return (
    <ModalBottom
      isOpen={isOpen}
      closeModal={() => dispatch(setRoamingInfoRead())}
      backButtonClose
      accessibilityLabel={title}
      hasButton
      buttonText={strings('InternationalisationModal.ok')}
      buttonOnPress={() => setIsOpen(false)}
    >
      <View style={s.heading}>
        <View style={s.sign}>
          <Icon name="info" size={20} color={colors.ORANGE} />
        </View>
        <ModalHeader headerText={title} />
      </View>
      <ModalText text={strings('InternationalisationModal.description')} />
    </ModalBottom>
  );
}

/**
 * `GRAY` has to be a six-digit hex colour, because the appended 66 becomes its alpha: 0x66 is 102
 * of 255, a border of 40% opacity.
 */
const styles = createStyles((colors) => ({
  heading: { flexDirection: 'row', alignItems: 'center', gap: 14, marginBottom: 16 },
  sign: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: corners.control,
    borderWidth: 1,
    borderColor: `${colors.GRAY}66`,
  },
}));
