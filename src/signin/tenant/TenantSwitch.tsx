/*
 * Shows a round button that opens the modal for switching tenants, or nothing at all, as the build
 * values decide. It holds only whether the modal is open; the code and the switch itself belong to
 * the modal.
 */
import { useState } from 'react';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { buildValues } from '@/platform/buildValues';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { HEADER_INSET } from '@/ui/theme/headerInset';
import { GUTTER } from '@/ui/theme/pageStyles';
import { SwitchTenantModal } from './SwitchTenantModal';

/** Opens the choice of a tenant, from the corner of the first sign-in screen. Most builds have none. */
export function TenantSwitch() {
  // The modal is mounted only while this is true, so a half-typed code is gone when it opens
  // again.
  const [isOpen, setIsOpen] = useState(false);
  // The value is compared as text: an absent one, "TRUE" or "1" hides the button too.
  if (buildValues.TENANT_SWITCHER_ENABLED !== 'true') return null;
  const s = styles(Colors.colors);
  return (
    <>
      <PressArea
        accessibilityLabel={strings('Label.switchTenant')}
        hitSlop={8}
        onPress={() => setIsOpen(true)}
        style={s.button}
      >
        <Text style={s.letter}>T</Text>
      </PressArea>
      {isOpen && <SwitchTenantModal isOpen onClose={() => setIsOpen(false)} />}
    </>
  );
}

/**
 * The CC after a six-digit colour is its alpha, 204 of 255, which makes the button 80 % opaque.
 */
const styles = createStyles((colors) => ({
  button: {
    marginStart: GUTTER - HEADER_INSET,
    width: 30,
    height: 30,
    borderRadius: corners.round,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: `${colors.WHITE}CC`,
  },
  letter: { fontWeight: '700', color: colors.BLACK },
}));
