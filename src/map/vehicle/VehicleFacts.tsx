import type { ReactNode } from 'react';
import { View } from 'react-native';
import { VEHICLE_NAME_AND_LICENSE_PLATE } from '@/core/constants';
import { Colors } from '@/core/palette';
import type { Vehicle, VehicleCategory } from '@/core/records/vehicle';
import { useSelector } from '@/core/store/hooks';
import { limitTextLength } from '@/core/utils/text';
import { getVehicleIndicator } from '@/core/utils/vehicles';
import { Text } from '@/ui/components/Text';
import { Title } from '@/ui/components/Title';
import { Icon } from '@/ui/icons/Icon';
import { ink } from '@/ui/theme/ink';
import { DamageReportIcon } from './DamageReportIcon';
import { sheetStyles } from './sheetStyles';
import { VehicleImageWithPlate } from './VehicleImageWithPlate';

/** How many characters of a name fit on three narrow lines together with the plate. */
const LONGEST_NAME = 24;

interface VehicleFactsProps {
  vehicle?: Partial<Vehicle>;
  category?: VehicleCategory;
  /** Drawn below the picture. */
  hasPlate?: boolean;
  /** Drawn over the picture's corner. */
  badge?: ReactNode;
  /** Lines below the name. */
  children: ReactNode;
}

/** Picture, name and facts of a vehicle: the upper half of its sheets. */
export function VehicleFacts({ vehicle, category, hasPlate, badge, children }: VehicleFactsProps) {
  const s = sheetStyles(Colors.colors);
  const identifier = useSelector(({ auth }) => auth.settings.vehicles.identifier);
  const hasPlateInName = identifier === VEHICLE_NAME_AND_LICENSE_PLATE;
  // Shortened, so that the plate that follows it isn't cut off.
  const name = hasPlateInName ? limitTextLength(vehicle?.name, LONGEST_NAME) : vehicle?.name;
  return (
    <View style={s.vehicle}>
      <View>
        <VehicleImageWithPlate
          imageUri={category?.appProperties?.image}
          licensePlate={hasPlate ? vehicle?.licensePlate : undefined}
        />
        {badge && <View style={s.badge}>{badge}</View>}
      </View>
      <View style={s.facts}>
        <View style={s.titleRow}>
          <Title accessibilityRole="header" numberOfLines={3} style={s.title}>
            {getVehicleIndicator(identifier, { ...vehicle, name }, category)}
          </Title>
          {vehicle?.id !== undefined && <DamageReportIcon vehicleId={vehicle.id} />}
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

/** A glyph and a text. It keeps its height while the text is missing, so that nothing jumps. */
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
