import type { ReactNode } from 'react';
import { Image, View } from 'react-native';
import { Colors } from '@/core/palette';
import type { VehicleCategory } from '@/core/records/vehicle';
import { Text } from '@/ui/components/Text';
import { Title } from '@/ui/components/Title';
import { Icon } from '@/ui/icons/Icon';
import { ink } from '@/ui/theme/ink';
import { DamageReportIcon } from './DamageReportIcon';
import { sheetStyles } from './sheetStyles';

interface VehicleFactsProps {
  /** How riders tell the vehicle from others. */
  label?: string;
  category?: VehicleCategory;
  vehicleId?: number;
  /** Lies over the picture's corner. */
  badge?: ReactNode;
  /** Lines below the label. */
  children: ReactNode;
}

/** Picture, name and facts of a vehicle: the upper half of its sheets. */
export function VehicleFacts({ label, category, vehicleId, badge, children }: VehicleFactsProps) {
  const s = sheetStyles(Colors.colors);
  const image = category?.appProperties?.image;
  return (
    <View style={s.vehicle}>
      <View>
        <Image
          source={image ? { uri: image } : undefined}
          resizeMode="contain"
          accessibilityIgnoresInvertColors
          style={s.picture}
        />
        {badge && <View style={s.badge}>{badge}</View>}
      </View>
      <View style={s.facts}>
        <View style={s.titleRow}>
          <Title accessibilityRole="header" numberOfLines={3} style={s.title}>
            {label}
          </Title>
          {vehicleId !== undefined && <DamageReportIcon vehicleId={vehicleId} />}
        </View>
        {children}
      </View>
    </View>
  );
}

interface FactLineProps {
  icon?: string;
  iconColor?: string;
  children: ReactNode;
}

/** One fact: a glyph and a text. Keeps its height while there is none yet, so that nothing jumps. */
export function FactLine({ icon, iconColor, children }: FactLineProps) {
  const colors = Colors.colors;
  const s = sheetStyles(colors);
  return (
    <View style={s.line}>
      {icon && (
        <View style={s.glyph}>
          <Icon name={icon} size={15} color={iconColor ?? ink(colors)} />
        </View>
      )}
      {typeof children === 'string' ? <Text style={s.lineText}>{children}</Text> : children}
    </View>
  );
}
