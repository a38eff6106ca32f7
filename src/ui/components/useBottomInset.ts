import { useContext } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

/** The height of the system's bar at the screen's bottom edge. Content there has to leave this space free. */
export const useBottomInset = () => useContext(SafeAreaInsetsContext)?.bottom ?? 0;
