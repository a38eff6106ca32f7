import { useSelector } from 'react-redux';
import { Colors } from '../../core/palette';
import { getMapPinIcons } from '../../core/utils/mapPins';
import { MapIcons } from './MapIcons';
import { pinSize } from './pins';
import { selectPinGroups, type ViewRoot } from './selectors';

const STANDARD_SIZE = 1.5;

/** All vehicles to choose from, one layer for each picture. */
export function VehiclePins() {
  const groups = useSelector(selectPinGroups);
  const colors = useSelector(
    ({ auth: { settings } }: ViewRoot) =>
      settings[Colors.colors.COLORMODE ? 'theme.colors.map.dark' : 'theme.colors.map'],
  );

  return groups.map(({ name, kind, category, features }) => {
    const properties = category?.appProperties;
    const { icon, defaultIcon } = getMapPinIcons(properties, kind);
    return (
      <MapIcons
        key={name}
        name={`vehicles ${name}`}
        features={features}
        image={icon}
        mapIconSize={defaultIcon ? STANDARD_SIZE : pinSize(properties)}
        circleColor={(properties?.vehicleCircleColor as string) || colors.vehicleCircleColor}
        circleStrokeColor={
          (properties?.vehicleCircleStrokeColor as string) || colors.vehicleCircleStrokeColor
        }
      />
    );
  });
}
