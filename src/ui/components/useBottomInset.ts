import { useContext } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

/** Points at the screen's bottom edge that the system's bar lies over. Whatever stands there adds them. */
export const useBottomInset = () => useContext(SafeAreaInsetsContext)?.bottom ?? 0;
