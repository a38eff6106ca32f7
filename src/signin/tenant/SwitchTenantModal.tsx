/*
 * Asks for a four-digit code and moves the app to its tenant. The last digit starts the work
 * without a button: `findTenant` looks the code up, `activateTenant` rewrites the storage, and a
 * restart follows. An unknown code brings an alert and leaves the digits in place; a failure
 * brings the same alert and empties the field.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { showAlert } from '@/platform/alert';
import { launch } from '@/platform/launch';
import { CodeCells } from '@/ui/components/CodeCells';
import { ModalBottom } from '@/ui/components/ModalBottom';
import { Spinner } from '@/ui/components/Spinner';
import { Title } from '@/ui/components/Title';
import { createStyles } from '@/ui/theme/createStyles';
import { textStyles } from '@/ui/theme/textStyles';
import { activateTenant, findTenant } from './switchTenant';

interface SwitchTenantModalProps {
  isOpen: boolean;
  onClose: () => void;
}

const CODE_LENGTH = 4;
const TITLE = 'Enter code';

const refuse = () => showAlert('Invalid code', 'Please enter a valid code');

/**
 * For testers and partners, in builds that allow it: moves the app to another tenant. Its texts are always in English.
 */
export function SwitchTenantModal({ isOpen, onClose }: SwitchTenantModalProps) {
  const [code, setCode] = useState('');
  const [isBusy, setIsBusy] = useState(false);
  const s = styles(Colors.colors);

  const switchTenant = async (typed: string) => {
    try {
      const tenant = await findTenant(typed);
      if (!tenant) {
        refuse();
        return;
      }
      // The spinner replaces the field only once the tenant is known, so an unknown code can be
      // corrected where it stands.
      setIsBusy(true);
      await activateTenant(tenant);
      showAlert('Success', 'You have switched to a new tenant');
      launch.restart();
    } catch {
      // Brings the field back after a failed activation. When the lookup itself failed, this was
      // still false.
      setIsBusy(false);
      refuse();
    }
    setCode('');
  };

  const type = (typed: string) => {
    setCode(typed);
    // `code` is still the text from before this change, so a repeated event with the same four
    // digits starts no second lookup. To try a refused "2102" again, one digit has to be deleted
    // and typed anew.
    if (typed.length === CODE_LENGTH && typed !== code) switchTenant(typed);
  };

  return (
    <ModalBottom
      isOpen={isOpen}
      closeModal={onClose}
      backdropTransparent
      swipeToClose={false}
      backButtonClose
      hasModalIndicator={false}
      accessibilityLabel={TITLE}
    >
      <View style={s.content}>
        <Title style={s.title}>{TITLE}</Title>
        {isBusy ? (
          <Spinner size={30} color={Colors.colors.PRIMARY} />
        ) : (
          <CodeCells
            value={code}
            onChange={type}
            length={CODE_LENGTH}
            accessibilityLabel={strings('Label.tenantCode')}
          />
        )}
      </View>
    </ModalBottom>
  );
}

const styles = createStyles(() => ({
  content: { height: 165, alignItems: 'center' },
  title: { marginBottom: 24, ...textStyles.heading, textAlign: 'center' },
}));
