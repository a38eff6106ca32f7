import { Activity, useEffect, useState } from 'react';
import { SECOND } from '@/core/utils/time';
import { SharingModal } from '@/rental/sheets/SharingModal';

/** The map has shown its vehicles by then. */
const BEGIN = 2 * SECOND;
/** Long enough for a slow phone, which gets to it last of all. */
const END = 10 * SECOND;

/**
 * Draws a vehicle's sheet out of sight while the phone has nothing else to do: the first tap on a vehicle then
 * finds all code loaded. Nothing of it runs: a hidden part has no effects, and asks for nothing.
 */
export function SheetAhead() {
  const [isDrawn, setIsDrawn] = useState(false);
  useEffect(() => {
    const timers = [setTimeout(setIsDrawn, BEGIN, true), setTimeout(setIsDrawn, END, false)];
    return () => timers.forEach(clearTimeout);
  }, []);
  if (!isDrawn) return null;
  return (
    <Activity mode="hidden">
      <SharingModal isAhead />
    </Activity>
  );
}
