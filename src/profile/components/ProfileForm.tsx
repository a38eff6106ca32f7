/*
 * Lists the rider's profile fields and sends a press to the matching editor: a sheet on this
 * screen for the helmet size, a separate route for the others. The rows are derived from the
 * settings and the customer record in the store, so they follow the record when it changes. A
 * missing record replaces the whole form with a way to load it again. The picker lies outside the
 * reloading area and keeps its own open state.
 */
import { Fragment, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { selectSettingsDocument } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { selectIsCustomerAwaited } from '@/core/utils/profile';
import { editCustomerWithoutRedirection, getCustomer } from '@/signin/store/actions';
import {
  selectCustomer,
  selectEditInProgress,
  selectIsCustomerMissing,
} from '@/signin/store/selectors';
import { useListEnd } from '@/ui/components/Footer';
import { LoadFailed } from '@/ui/components/LoadStates';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { createStyles } from '@/ui/theme/createStyles';
import { textStyles } from '@/ui/theme/textStyles';
import { listProfileRows, type ProfileRow } from '../profileRows';
import { HelmetSizePicker } from '../sheets/HelmetSizePicker';
import { EditProfileButton } from './EditProfileButton';
import { profileStyles } from './profileStyles';
import { Reloading } from './Reloading';

/**
 * Where the picker starts if no size was confirmed on this visit and the record has none. An empty
 * size in the record counts as none, because that step uses `||`.
 */
const USUAL_HELMET = 'L';

export function ProfileForm() {
  const colors = Colors.colors;
  const s = profileStyles(colors);
  const own = styles(colors);
  const dispatch = useDispatch();
  const customer = useSelector(selectCustomer);
  // While the record is only being reloaded in the background, it stays visible.
  const isLoading = useSelector(
    (state) => selectEditInProgress(state) || selectIsCustomerAwaited(state),
  );
  const isMissing = useSelector(selectIsCustomerMissing);
  const rows = listProfileRows(useSelector(selectSettingsDocument), customer);
  const listEnd = useListEnd();
  // The size confirmed since this form was mounted. It outranks the one in the record, so a picker
  // opened again shows the new choice before the saved record has come back.
  const [chosenSize, setChosenSize] = useState<string>();
  const [isPicking, setIsPicking] = useState(false);

  // A row without an icon is disabled and does not get here, except for the helmet size, which can
  // be pressed either way.
  const open = ({ field, fieldName, required }: ProfileRow) => {
    if (field === 'helmetsize') setIsPicking(true);
    else NavigationService.navigate('ProfileEditField', { field, header: fieldName, required });
  };
  const saveHelmet = (helmetSize: string) => {
    setChosenSize(helmetSize);
    // Sends this one property, under `customProperties`, which is also where the picker's starting
    // size is read.
    dispatch(editCustomerWithoutRedirection({ customProperties: { helmetSize } }));
  };

  // Edits that start from an empty record would overwrite what the rider has saved.
  if (isMissing) {
    return (
      <View style={s.screen}>
        <LoadFailed onRetry={() => dispatch(getCustomer({ forceReload: true }))} />
      </View>
    );
  }
  // `isLoading` covers a running edit as well as an awaited record, so `Reloading` is told of
  // both.
  return (
    <View style={s.screen}>
      <Reloading isLoading={isLoading} style={s.fill}>
        <ScrollView contentContainerStyle={[s.page, listEnd]}>
          <View style={s.card}>
            {rows.map((row, place) => (
              <Fragment key={row.field}>
                {place > 0 && <View style={s.line} />}
                <EditProfileButton
                  fieldName={row.fieldName}
                  value={row.value}
                  icon={row.icon}
                  disabled={!row.icon && row.field !== 'helmetsize'}
                  onPress={() => open(row)}
                />
              </Fragment>
            ))}
          </View>
          <PressArea onPress={() => NavigationService.navigate('DeleteAccount')} style={own.link}>
            <Text style={own.linkText}>{strings('Profile.deleteAccount')}</Text>
          </PressArea>
        </ScrollView>
      </Reloading>
      <HelmetSizePicker
        isOpen={isPicking}
        size={chosenSize ?? (customer.customProperties?.helmetSize || USUAL_HELMET)}
        onConfirm={saveHelmet}
        onClose={() => setIsPicking(false)}
      />
    </View>
  );
}

/**
 * The link is no more than underlined text, so `minHeight` gives it a press area taller than its
 * letters.
 */
const styles = createStyles((colors) => ({
  link: { alignSelf: 'center', minHeight: 44, justifyContent: 'center', marginTop: 16 },
  linkText: { ...textStyles.body, color: colors.DANGER, textDecorationLine: 'underline' },
}));
