import { useMemo } from 'react';
import { CUSTOM_LOCATION, FREE_FLOATING } from '@/core/constants';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { MapSource } from '@/platform/map';
import type { MapFeature } from '@/platform/map/types';
import { setInfoDialog } from '../store/actions';
import { selectAppMode } from '../store/selectors';
import { selectMapColors, selectPromotionAreas, selectZoneBranches } from './selectors';
import { branchZones, promotionZones, ZONE_LAYERS, type Zone } from './zones';

/** Points around the finger. Presses just outside a zone belong to the map. */
const EXACT = 1;

interface Props {
  /** Called at every press on a zone, before its legend opens. */
  onZonePress(): void;
}

/** Zones for riding and parking, and those that change the price of a ride's end. */
export function ZoneLayers({ onZonePress }: Props) {
  const dispatch = useDispatch();
  const mode = useSelector(selectAppMode);
  const branches = useSelector(selectZoneBranches);
  const promotions = useSelector(selectPromotionAreas);
  const colors = useSelector(selectMapColors);
  const arePromotionsShown = useSelector(({ auth }) => auth.settings.areas.areas.discount.visible);

  const features = useMemo(() => {
    const isFreeFloating = mode === FREE_FLOATING;
    const shown = isFreeFloating || mode === CUSTOM_LOCATION ? branches : [];
    // The lowest first.
    return [
      ...branchZones(shown, 'businessArea', colors),
      ...promotionZones(arePromotionsShown && isFreeFloating ? promotions : [], colors),
      ...branchZones(isFreeFloating ? shown : [], 'mapOverlayWarning', colors),
      ...branchZones(shown, 'mapOverlayProhibited', colors),
    ];
  }, [mode, branches, promotions, colors, arePromotionsShown]);

  function press({ item }: MapFeature<Zone>) {
    onZonePress();
    if (item.name === 'businessArea') return;
    const { value, discount, description } = 'area' in item ? item.area : {};
    dispatch(setInfoDialog({ type: item.name, isVisible: true, value, discount, description }));
  }

  return (
    <MapSource
      id="zones"
      features={features}
      layers={ZONE_LAYERS}
      pressSize={EXACT}
      onPress={press}
    />
  );
}
