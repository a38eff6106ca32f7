import type { ReactNode } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { useDispatch } from '@/core/store/hooks';
import { useSheetRoom } from '@/map/mapScreen/sideColumn';
import { SURFACE_TOP } from '@/map/vehicle/sheetStyles';
import { SheetHandle } from '@/ui/components/SheetHandle';
import { setRideSheetHeight } from '../store/actions';

interface RideSheetBodyProps {
  children: ReactNode;
  /** The sheet can be swiped away. */
  hasHandle: boolean;
}

/** The content of a ride's sheet. It reports its height, so that the map's buttons stay above. */
export function RideSheetBody({ children, hasHandle }: RideSheetBodyProps) {
  const dispatch = useDispatch();
  const maxHeight = useSheetRoom() - SURFACE_TOP;
  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    // A browser gives a covered screen no size at all.
    if (layout.height) dispatch(setRideSheetHeight(Math.round(SURFACE_TOP + layout.height)));
  };
  return (
    <>
      {hasHandle && <SheetHandle />}
      <View onLayout={measure} style={[s.body, { maxHeight }]}>
        {children}
      </View>
    </>
  );
}

const s = StyleSheet.create({ body: { flexShrink: 1, paddingBottom: 8 } });
