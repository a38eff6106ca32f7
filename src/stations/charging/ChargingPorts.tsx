/*
 * Lists a station's charging ports with icon, plug and status, folded to the first port until the
 * rider asks for more. `ChargingPorts` decides how many rows there are, and `Port` draws one from
 * its first connector. Both the icon and the status text come from fixed tables, so a new kind of
 * plug or status needs an entry here.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { Colors } from '@/core/palette';
import type { ChargingPort } from '@/core/records/station';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { Separator } from '@/ui/station';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk, ink } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';

/** The plugs that have an icon, which is named after the plug, in lower case. */
const portIcons = new Set([
  'IEC_62196_T1',
  'TESLA_S',
  'IEC_62196_T2',
  'IEC_62196_T1_COMBO',
  'CHADEMO',
  'IEC_62196_T2_COMBO',
  'GBT_DC',
  'DOMESTIC_G',
]);

/**
 * The match is exact: "CHADEMO" gives "chademo", while "chademo", an unknown plug or none at all
 * gives the general "electric" icon.
 */
export const getPortIcon = (ocpiType = '') =>
  portIcons.has(ocpiType) ? ocpiType.toLowerCase() : 'electric';

/**
 * A status outside this table has no text, and the label stays empty.
 */
const portStatus = new Map([
  ['VACANT', 'Available'],
  ['OCCUPIED', 'Occupied'],
  ['OUT_OF_ORDER', 'Out of order'],
]);

/** The first port, and all of them after a press. */
export function ChargingPorts({ ports = [] }: { ports?: ChargingPort[] }) {
  // Also switches the scrolling. A folded list has one row and nothing to scroll.
  const [showsAll, setShowsAll] = useState(false);
  const s = styles(Colors.colors);
  // The default value stands in only for undefined, so the optional chaining is needed for null.
  // The return comes after the state hook, which has to run on every render.
  if (!ports?.length) return null;
  return (
    <>
      <Separator />
      <ScrollView style={s.list} nestedScrollEnabled scrollEnabled={showsAll}>
        {ports.slice(0, showsAll ? undefined : 1).map((port, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a port has no id, only its place in the list
          <Port key={place} port={port} />
        ))}
      </ScrollView>
      {ports.length > 1 && (
        <PressArea hitSlop={14} onPress={() => setShowsAll(!showsAll)} style={s.more}>
          <Text style={s.moreText}>{showsAll ? 'Show less' : 'Show more'}</Text>
        </PressArea>
      )}
    </>
  );
}

function Port({ port: { status, connectors } }: { port: ChargingPort }) {
  const colors = Colors.colors;
  const s = styles(colors);
  // Further connectors of the port aren't shown. Without any, the row keeps the general icon and
  // its status, and the empty text box still holds the status at the far side.
  const plug = connectors?.[0];
  return (
    <View style={s.port}>
      <Icon name={getPortIcon(plug?.ocpiType)} size={24} color={ink(colors)} />
      <View style={s.texts}>
        {plug && (
          <>
            <Text style={s.plug}>{`${plug.typePretty} – ${plug.power}`.toUpperCase()}</Text>
            <Text style={s.type}>{plug.ocpiType?.toUpperCase()}</Text>
          </>
        )}
      </View>
      <Text style={[s.status, status === 'VACANT' && s.vacant]}>{portStatus.get(status)}</Text>
    </View>
  );
}

/**
 * The list is as high as its rows up to 260 and scrolls beyond that. A status has the danger
 * colour unless it is exactly "VACANT", so unknown ones look taken.
 */
const styles = createStyles((colors) => ({
  list: { flexGrow: 0, maxHeight: 260 },
  port: { marginTop: 15, flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, gap: 2, alignItems: 'flex-start' },
  plug: { ...textStyles.detail, fontWeight: '700' },
  type: { ...textStyles.caption, color: faintInk(colors) },
  status: { fontWeight: '600', color: colors.DANGER_100 },
  vacant: { color: colors.SUCCESS_60 },
  more: { marginTop: 12, alignSelf: 'flex-start' },
  moreText: { ...textStyles.detail, fontWeight: '600', color: colors.PRIMARY },
}));
