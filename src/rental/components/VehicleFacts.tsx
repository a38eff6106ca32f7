import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import type { VehicleCategory } from '@/core/records/vehicle';
import { Text } from '@/ui/components/Text';
import { Title } from '@/ui/components/Title';
import { Icon } from '@/ui/icons/Icon';
import { ink } from '@/ui/theme/ink';
import { DamageReportIcon } from './DamageReportIcon';
import { sheetStyles } from './sheetStyles';
import { VehicleImageWithPlate } from './VehicleImageWithPlate';

interface VehicleFactsProps {
  /** How riders tell the vehicle from others. */
  label?: string;
  category?: VehicleCategory;
  vehicleId?: number;
  licensePlate?: string;
  /** Lies over the picture's corner. */
  badge?: ReactNode;
  /** Lines below the label. */
  children: ReactNode;
}

/** Picture, name and facts of a vehicle: the upper half of its sheets. */
export function VehicleFacts({
  label,
  category,
  vehicleId,
  licensePlate,
  badge,
  children,
}: VehicleFactsProps) {
  const s = sheetStyles(Colors.colors);
  return (
    <View style={s.vehicle}>
      <View>
        <VehicleImageWithPlate
          imageUri={category?.appProperties?.image}
          licensePlate={licensePlate}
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
  children?: ReactNode;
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
