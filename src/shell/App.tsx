/*
 * Creates the store, starts the icon font's loading and draws the root of the app around its
 * navigator. When the root opens, one effect subscribes to the connection and the app state,
 * starts the link handling and sets the locales. Its cleanup takes the subscriptions and the
 * splash timer down again, so a closed screen leaves none of them behind.
 */
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { unsubscribeOneSignalListeners } from '@/core/push/registration';
import { captureException } from '@/core/telemetry/errorReporter';
import { setCalendarLocale } from '@/core/texts/calendarLocale';
import { checkLanguageRestart, setDateLocale } from '@/core/texts/language';
import { connectivity } from '@/platform/connectivity';
import { launch } from '@/platform/launch';
import { DirectionRoot } from '@/platform/layoutDirection';
import { setNetInfo } from '@/signin/store/actions';
import { OverlayHost } from '@/ui/components/Overlay';
import { loadIconFont } from '@/ui/icons/loadIconFont';
import { ErrorBoundary } from './ErrorBoundary';
import { LinkingService } from './links/linkingService';
import { AppNavigator } from './navigation/AppNavigator';
import { configureStore } from './store';
import { watchAppState } from './watchAppState';

/**
 * Created once per run of the code, outside the component, so it outlives a closed screen.
 */
const store = configureStore();
// Not awaited: the font loads while the splash screen shows, which has no icons.
loadIconFont().catch(captureException);

const NATIVE_SPLASH_DELAY = 100;

/**
 * Kept at module level because state inside the component would be lost on closing. A restart of
 * the code sets it back to false.
 */
let wasOpened = false;

export function App() {
  useEffect(() => {
    // Android may close the screen but keep the code running, for example after a change of the text size. The code is
    // then restarted, because it holds outdated measures and listeners.
    if (wasOpened) launch.restart();
    wasOpened = true;
    const stopConnectivity = connectivity.subscribe((state) => store.dispatch(setNetInfo(state)));
    LinkingService.init();
    const splash = setTimeout(launch.hideNativeSplash, NATIVE_SPLASH_DELAY);
    checkLanguageRestart().catch(captureException);
    const stopAppState = watchAppState(store);
    setCalendarLocale(setDateLocale());
    return () => {
      stopConnectivity();
      LinkingService.destroy();
      // If the screen closes within the delay, the splash call is dropped.
      clearTimeout(splash);
      unsubscribeOneSignalListeners();
      stopAppState();
    };
  }, []);

  // The order matters: the error boundary's card reads the store, so the boundary must stay inside
  // the provider.
  return (
    <GestureHandlerRootView style={styles.root}>
      <DirectionRoot>
        <SafeAreaProvider initialMetrics={initialWindowMetrics}>
          <Provider store={store}>
            <ErrorBoundary>
              <OverlayHost>
                <AppNavigator />
              </OverlayHost>
            </ErrorBoundary>
          </Provider>
        </SafeAreaProvider>
      </DirectionRoot>
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({ root: { flex: 1 } });
