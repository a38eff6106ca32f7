/*
 * Wraps the common sheet for a running ride: the store decides whether it is open, and closing is
 * a dispatch.
 */
import { Colors } from '@/core/palette';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { openActiveBookingDialog } from '@/map/store/actions';
import { sheetStyles } from '@/map/vehicle/sheetStyles';
import { Sheet, type SheetProps } from '@/ui/components/Sheet';

type RideSheetProps = Pick<SheetProps, 'children' | 'stops' | 'style' | 'swipeToClose'>;

/** The sheet of a single running ride. The map beside it can be used. */
export function RideSheet({ style, ...sheet }: RideSheetProps) {
  const dispatch = useDispatch();
  const isOpen = useSelector(({ map }) => map.isOpenActiveBookingDialog);
  // The caller's props come first, so the fixed ones below win. The caller's style comes last and
  // can override the surface.
  return (
    <Sheet
      {...sheet}
      isOpen={isOpen}
      onClose={() => dispatch(openActiveBookingDialog(false))}
      coverScreen={false}
      hasBackdrop={false}
      animateOpening={false}
      style={[sheetStyles(Colors.colors).surface, style]}
    />
  );
}
