/*
 * Wraps ButtonSubmit as a round icon button and passes the caller's handler, icon and progress on
 * to it.
 */
import { strings } from '@/core/texts/strings';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { corners } from '@/ui/theme/corners';

interface ButtonQRProps {
  call: () => void;
  icon: string;
  inProgress?: boolean;
}

/** The round scan button at the bottom of the map. */
export function ButtonQR({ call, icon, inProgress }: ButtonQRProps) {
  return (
    <ButtonSubmit
      call={call}
      inProgress={inProgress}
      icon={icon}
      iconSize={32}
      isCustomIconSize
      accessibilityLabel={strings('Label.scanVehicle')}
      buttonCustomContainerStyle={container}
      buttonCustomStyle={round}
    />
  );
}

const container = {};
/**
 * MapTabBar.tsx adds the same 62 to the button's lower edge to get SCAN_BUTTON_TOP, so the height
 * must change in both places.
 */
const round = {
  width: 62,
  height: 62,
  borderRadius: corners.round,
  marginTop: 0,
  alignItems: 'center',
} as const;
