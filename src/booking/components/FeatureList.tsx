/*
 * Draws a row with icon and title for each feature of a vehicle category, and an empty view if the
 * category or its features are missing. The title is the list key, so titles must differ within a
 * category.
 */
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/palette';
import type { VehicleCategory } from '@/core/records/vehicle';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { textStyles } from '@/ui/theme/textStyles';

export const FeatureList = ({ category }: { category?: VehicleCategory }) => (
  <View>
    {category?.sharedProperties?.vehicleCategoryFeatures?.map(({ icon, title }) => (
      <View key={title} style={s.row}>
        <Icon name={icon || 'car'} size={16} color={Colors.colors.PRIMARY} />
        <Text style={s.title}>{title}</Text>
      </View>
    ))}
  </View>
);

/**
 * `flexShrink` lets a long title wrap beside its icon instead of running out of the row.
 */
const s = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 14, paddingVertical: 10 },
  title: { flexShrink: 1, ...textStyles.body },
});
