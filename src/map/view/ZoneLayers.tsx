import { useMemo } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import type { PromotionArea } from '../../core/records/branch';
import { MapSource } from '../../platform/map';
import type { MapFeature } from '../../platform/map/types';
import { setInfoDialog } from '../store/actions';
import { selectMapColors, selectPromotionAreas, selectZoneBranches } from './selectors';
import { branchZones, isDiscount, promotionZones, type ZoneLook, type ZoneName } from './zones';

/** A zone's edge is exact: beside it the rider presses the map. */
const EXACT = 1;

interface PolygonProps {
  name: ZoneName;
  areaColorName: string;
  /** Runs at every press on a zone, before its legend opens. */
  onPressAdditionalFunction(): void;
}

/** One kind of the branches' zones. */
export function Polygon({ name, areaColorName, onPressAdditionalFunction }: PolygonProps) {
  const dispatch = useDispatch();
  const branches = useSelector(selectZoneBranches);
  const colors = useSelector(selectMapColors);
  const fillColor = colors[name];
  const opacity = Number(colors[`${name}.opacity`]);
  const groups = useMemo(() => {
    const look: ZoneLook = { name, areaColorName, fillColor, opacity };
    return branchZones(branches, look);
  }, [branches, name, areaColorName, fillColor, opacity]);

  function press() {
    onPressAdditionalFunction();
    if (name !== 'businessArea') dispatch(setInfoDialog({ type: name, isVisible: true }));
  }

  return groups.map(({ id, features, layers }) => (
    <MapSource
      key={id}
      id={id}
      features={features}
      layers={layers}
      pressSize={EXACT}
      onPress={press}
    />
  ));
}

/** Where ending a ride costs less or more. */
export function PromotionPolygon(props: Pick<PolygonProps, 'onPressAdditionalFunction'>) {
  const dispatch = useDispatch();
  const areas = useSelector(selectPromotionAreas);
  const colors = useSelector(selectMapColors);
  const groups = useMemo(
    () =>
      promotionZones(areas, {
        fillColorDiscount: colors.mapOverlayDiscount,
        fillColorSurcharge: colors.mapOverlaySurcharge,
        opacityDiscount: Number(colors['mapOverlayDiscount.opacity']),
        opacitySurcharge: Number(colors['mapOverlaySurcharge.opacity']),
      }),
    [areas, colors],
  );

  function press({ item }: MapFeature<PromotionArea>) {
    props.onPressAdditionalFunction();
    const { value, discount, description } = item;
    const type = isDiscount(item) ? 'mapOverlayDiscount' : 'mapOverlaySurcharge';
    dispatch(setInfoDialog({ type, isVisible: true, value, discount, description }));
  }

  return groups.map(({ id, features, layers }) => (
    <MapSource
      key={id}
      id={id}
      features={features}
      layers={layers}
      pressSize={EXACT}
      onPress={press}
    />
  ));
}
