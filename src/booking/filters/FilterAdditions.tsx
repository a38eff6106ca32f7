/*
 * Shows the vehicle equipment a rider can filter by, as groups of switches or checkboxes. The
 * groups live in the parent, which hands them in and takes changes through updateData; only the
 * loading and failure flags are kept here. When the parent holds no groups yet, they are fetched
 * once with nothing selected. From then on each tap builds a new list with one attribute flipped
 * and passes it up, which brings the new state back down as props.
 */
import { type Dispatch, type SetStateAction, useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { listOf } from '@/core/client/answers';
import { getFilterVehicleAttributes } from '@/core/endpoints/map';
import { Colors } from '@/core/palette';
import type { AttributeFilterGroup } from '@/map/store/state';
import { LoadFailed, Waiting } from '@/ui/components/LoadStates';
import { PressArea } from '@/ui/components/PressArea';
import { Switch } from '@/ui/components/Switch';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk, hairline } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';
import { stepStyles } from '../components/Step';

interface FilterAdditionsProps {
  groups: AttributeFilterGroup[];
  updateData: Dispatch<SetStateAction<AttributeFilterGroup[]>>;
}

/**
 * Gives each attribute a selected flag, which starts as false, and sorts the groups by their order
 * number. The sort works in place, but on the new array made by map, so the answer itself is not
 * reordered.
 */
const fetchGroups = async (): Promise<AttributeFilterGroup[]> =>
  listOf(await getFilterVehicleAttributes())
    .map((group) => ({
      ...group,
      attributes: group.attributes.map((attribute) => ({ ...attribute, selected: false })),
    }))
    .sort((one, other) => one.order - other.order);

/** The equipment that the vehicle must have. */
export function FilterAdditions({ groups, updateData }: FilterAdditionsProps) {
  // Groups that the parent already holds make this start as false, so a return to the tab sends no
  // request and keeps the ticks.
  const [isLoading, setIsLoading] = useState(groups.length === 0);
  const [isFailed, setIsFailed] = useState(false);
  // The loading flag is also the trigger: setting it to true starts a request, on mount as well as
  // on a retry. When the request ends the flag drops to false, the effect runs again and leaves at
  // the first line.
  useEffect(() => {
    if (!isLoading) return;
    setIsFailed(false);
    // The answer is kept even if another tab is open by then. A second answer must not undo the rider's ticks.
    fetchGroups()
      .then((fetched) => updateData((held) => (held.length ? held : fetched)))
      .catch(() => setIsFailed(true))
      .finally(() => setIsLoading(false));
  }, [isLoading, updateData]);

  // Copies only the changed group and attribute; the others keep their identity. The group is
  // found by reference, so it must be an object out of the present groups, not a copy.
  function selectFilter(group: AttributeFilterGroup, attributeId: number) {
    const attributes = group.attributes.map((attribute) =>
      attribute.id === attributeId ? { ...attribute, selected: !attribute.selected } : attribute,
    );
    updateData(groups.map((each) => (each === group ? { ...group, attributes } : each)));
  }

  // This check stands before the one for failure because a retry sets the loading flag first,
  // while the failure flag is cleared only in the effect after that render. An empty answer passes
  // both checks and gives an empty list.
  if (isLoading && groups.length === 0) return <Waiting />;
  if (isFailed && groups.length === 0) return <LoadFailed onRetry={() => setIsLoading(true)} />;
  return (
    <ScrollView contentContainerStyle={stepStyles(Colors.colors).list}>
      {groups.map((group) => (
        <FilterAdditionsGroup
          key={group.id}
          filterGroup={group}
          onChange={(attributeId) => selectFilter(group, attributeId)}
        />
      ))}
    </ScrollView>
  );
}

interface GroupProps {
  filterGroup: AttributeFilterGroup;
  onChange(attributeId: number): void;
}

/**
 * Picks the controls by the group's selection type. It keeps no state: a tap reports the
 * attribute's id, and the tick changes when the new group comes in.
 */
function FilterAdditionsGroup({ filterGroup, onChange }: GroupProps) {
  const colors = Colors.colors;
  const s = styles(colors);
  const { selectionType, attributes } = filterGroup;
  if (selectionType === 'SWITCH') {
    return (
      <View style={s.group}>
        {attributes.map(({ id, name, selected }) => (
          <View key={id} style={[s.row, s.ends]}>
            <Text style={s.name}>{name}</Text>
            <Switch accessibilityLabel={name} value={selected} onValueChange={() => onChange(id)} />
          </View>
        ))}
      </View>
    );
  }
  // A group of another type is not drawn, but it stays in the parent's data.
  if (selectionType !== 'CHECKBOX') return null;
  return (
    <View style={s.group}>
      <Text accessibilityRole="header" style={s.heading}>
        {filterGroup.name.toUpperCase()}
      </Text>
      {attributes.map(({ id, name, selected }) => (
        <PressArea
          key={id}
          accessibilityRole="checkbox"
          aria-checked={selected}
          onPress={() => onChange(id)}
          style={s.row}
        >
          <View style={[s.box, selected && s.ticked]}>
            {selected && <Icon name="check" size={18} color={colors.WHITE} />}
          </View>
          <Text style={s.name}>{name}</Text>
        </PressArea>
      ))}
    </View>
  );
}

/**
 * Rows have a minimum height instead of a fixed one, and names may shrink, so a long name wraps
 * and makes its row taller.
 */
const styles = createStyles((colors) => ({
  group: { paddingBottom: 14, borderBottomWidth: 1, borderBottomColor: hairline(colors) },
  heading: {
    marginBottom: 4,
    alignSelf: 'flex-start',
    ...textStyles.caption,
    fontWeight: '700',
    color: faintInk(colors),
  },
  row: { minHeight: 46, flexDirection: 'row', alignItems: 'center', gap: 14 },
  ends: { justifyContent: 'space-between' },
  name: { flexShrink: 1, ...textStyles.body },
  box: {
    width: 24,
    height: 24,
    borderRadius: corners.tick,
    borderWidth: 1.5,
    borderColor: faintInk(colors),
    alignItems: 'center',
    justifyContent: 'center',
  },
  ticked: { borderColor: colors.ACTIVE_BUTTON, backgroundColor: colors.ACTIVE_BUTTON },
}));
