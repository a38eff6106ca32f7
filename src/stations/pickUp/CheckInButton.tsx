/*
 * Draws the check-in button and, from the obstacle that `useObstacle` reports for the station,
 * decides whether it can be pressed and which advice stands above it. The press itself is left to
 * the caller's `call`.
 */
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/palette';
import type { Point } from '@/core/records/geometry';
import { strings } from '@/core/texts/strings';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { faintInk } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';
import { askForLocation, useObstacle } from './gate';

interface CheckInButtonProps {
  text: string;
  call(): void;
  inProgress: boolean;
  /** The station of the vehicle. */
  station?: { position?: Point };
}

/** "Check in". While the rider can't do so yet, the button is grey, with the reason above it. */
export function CheckInButton({ text, call, inProgress, station }: CheckInButtonProps) {
  // Undefined means that nothing is in the way; any other value disables the button. Two values
  // also bring a text, and the one about location can be pressed to ask for it. 'measuring' has no
  // text but shows the button as in progress, since the answer is still to come.
  const obstacle = useObstacle(station);
  const advice = [s.advice, { color: faintInk(Colors.colors) }];
  return (
    <View style={s.block}>
      {obstacle === 'too far' && <Text style={advice}>{strings('Stations.comeCloser')}</Text>}
      {obstacle === 'location is off' && (
        <PressArea hitSlop={14} onPress={askForLocation}>
          <Text style={[advice, s.link]}>{strings('Stations.turnOnLocation')}</Text>
        </PressArea>
      )}
      <ButtonSubmit
        flush
        guarded
        text={text}
        call={call}
        inProgress={inProgress || obstacle === 'measuring'}
        disabled={inProgress || obstacle !== undefined}
      />
    </View>
  );
}

const s = StyleSheet.create({
  block: { marginTop: 12, gap: 8 },
  advice: { ...textStyles.note, textAlign: 'center' },
  link: { textDecorationLine: 'underline' },
});
