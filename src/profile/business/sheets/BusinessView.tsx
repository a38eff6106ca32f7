/*
 * Shows the rider's business group in a sheet and lets them leave it, delete their own or go to
 * its payment sources. Two selectors feed it: `selectBusiness` gives the group that the rider
 * owns, `selectShownBusiness` the one to put at the top, and comparing their codes decides which
 * buttons appear. Ending either one first passes `askToEnd`, then dispatches, then closes the
 * sheet.
 */
import { View } from 'react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { selectBusinessCards } from '@/payments/store/selectors';
import { ENDING_COLOR, ModalBottom } from '@/ui/components/ModalBottom';
import {
  ModalCard,
  ModalHeader,
  ModalSeparator,
  ModalTextBlock,
} from '@/ui/components/ModalElements';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { createStyles } from '@/ui/theme/createStyles';
import { textStyles } from '@/ui/theme/textStyles';
import { profileStyles } from '../../components/profileStyles';
import { askToEnd } from '../askToEnd';
import { deleteBusiness, leaveBusiness } from '../store/actions';
import { selectBusiness, selectShownBusiness } from '../store/selectors';

interface BusinessViewProps {
  isOpen: boolean;
  closeModal(): void;
}

/**
 * Shows the first card of the rider's own group, or an "Add" button when the list is empty. Both
 * lead to the same place through `onPress`, since the payment page handles switching as well as
 * adding.
 */
function GroupSource({ onPress }: { onPress(): void }) {
  const s = styles(Colors.colors);
  const [card] = useSelector(selectBusinessCards);
  if (card) {
    return (
      <ModalCard
        card={card}
        textButtonText={strings('Payment.switch')}
        textButtonOnPress={onPress}
        customCardStyle={{ marginTop: 0 }}
      />
    );
  }
  return (
    <View style={s.ends}>
      <Text style={s.label}>{strings('BusinessAccount.paymentMethod')}</Text>
      <PressArea onPress={onPress} style={s.add}>
        <Text style={s.addText}>{strings('BusinessAccount.add')}</Text>
      </PressArea>
    </View>
  );
}

/**
 * The group that pays for the rider, or that they are waiting to join, with a button to leave it. If that is somebody
 * else's group, the rider's own group still has its card and its delete button.
 */
export function BusinessView({ isOpen, closeModal }: BusinessViewProps) {
  const s = profileStyles(Colors.colors);
  const link = styles(Colors.colors);
  const dispatch = useDispatch();
  const group = useSelector(selectBusiness);
  const business = useSelector(selectShownBusiness);
  // With the codes 'OWN' and 'THEIRS' this is false: the sheet's button leaves the other group,
  // and the own group gets a section with its name and a delete button. With equal codes the
  // sheet's button deletes, and the section leaves both out so that they don't appear twice. The
  // check for `undefined` comes first because two missing groups would otherwise compare as equal.
  const isOwn = group !== undefined && group.code === business?.code;
  const title = strings('BusinessAccount.business');

  // A "No" returns before the dispatch and before `closeModal`, so the sheet stays open as it was.
  const leave = async () => {
    if (!business || !(await askToEnd('leave'))) return;
    dispatch(leaveBusiness({ code: business.code }));
    closeModal();
  };
  // Takes the id from `group`, not from `business`: the sheet may be showing somebody else's group
  // while this button deletes the rider's own.
  const deleteOwn = async () => {
    if (!group || !(await askToEnd('delete'))) return;
    dispatch(deleteBusiness({ id: group.id }));
    closeModal();
  };
  // Closes first, so that the sheet isn't left open over the payment page.
  const toSources = () => {
    closeModal();
    NavigationService.navigate('BusinessPayment');
  };

  // Without a group to show the sheet stays shut even if `isOpen` is true, so it also closes when
  // the group disappears from the store while it is open. A missing or empty name or code drops
  // its row instead of leaving a label with nothing beside it.
  return (
    <ModalBottom
      isOpen={isOpen && Boolean(business)}
      closeModal={closeModal}
      accessibilityLabel={title}
      backButtonClose
      hasTextButton
      textButtonText={strings(isOwn ? 'BusinessAccount.deleteGroup' : 'BusinessAccount.leaveGroup')}
      textButtonOnPress={isOwn ? deleteOwn : leave}
    >
      <View style={s.sheetBody}>
        <ModalHeader headerText={title} />
        <ModalSeparator hasLine style={s.divider} />
        {business?.name ? (
          <ModalTextBlock leftText={strings('BusinessAccount.name')} rightText={business.name} />
        ) : null}
        {business?.code ? (
          <ModalTextBlock leftText={strings('BusinessAccount.code')} rightText={business.code} />
        ) : null}
        {group && (
          <>
            <ModalSeparator hasLine style={s.divider} />
            {!isOwn && (
              <ModalTextBlock leftText={strings('BusinessAccount.name')} rightText={group.name} />
            )}
            <GroupSource onPress={toSources} />
            {!isOwn && (
              <PressArea onPress={deleteOwn} style={link.add}>
                <Text style={link.deleteText}>{strings('BusinessAccount.deleteGroup')}</Text>
              </PressArea>
            )}
          </>
        )}
        <ModalSeparator hasLine style={{ marginTop: s.divider.marginVertical }} />
      </View>
    </ModalBottom>
  );
}

/**
 * `add` is at least 44 points in both directions, which keeps a short word easy to hit. The delete
 * button in the sheet borrows it, so changing it affects both.
 */
const styles = createStyles((colors) => ({
  ends: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  label: { ...textStyles.detail, fontWeight: '700' },
  add: { minWidth: 44, minHeight: 44, alignItems: 'flex-end', justifyContent: 'center' },
  addText: { ...textStyles.detail, fontWeight: '500', color: colors.BLUE },
  // Looks like the text button that a sheet may have.
  deleteText: { ...textStyles.body, fontWeight: '600', color: ENDING_COLOR },
}));
