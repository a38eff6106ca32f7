import { useEffect } from 'react';
import { Image, View } from 'react-native';
import { isOffline, network } from '@/core/client/network';
import { SPLASH_ANIMATION_BACKGROUND, SPLASH_BACKGROUND_IMAGE } from '@/core/constants';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { captureException } from '@/core/telemetry/errorReporter';
import { installHeldTexts } from '@/core/texts/loader';
import { strings } from '@/core/texts/strings';
import { locationRationale } from '@/core/utils/position';
import { showAlert } from '@/platform/alert';
import { device } from '@/platform/device';
import { location } from '@/platform/location';
import { isSignedIn } from '@/signin/store/actions';
import { selectIsStartIdle } from '@/signin/store/selectors';
import { Images } from '@/ui/images';
import { SPLASH_SCREEN } from '@/ui/theme/theme';
import { styles } from './styles';

/** The operator's picture. */
function SplashPicture() {
  const kind: string = SPLASH_SCREEN.type;
  const fillsScreen = [SPLASH_BACKGROUND_IMAGE, SPLASH_ANIMATION_BACKGROUND].includes(kind);
  return (
    <View style={styles.container}>
      <Image
        source={Images[SPLASH_SCREEN.image]}
        style={fillsScreen ? styles.background : styles.logo}
        resizeMode={kind === SPLASH_BACKGROUND_IMAGE ? 'cover' : 'contain'}
        accessibilityIgnoresInvertColors
      />
    </View>
  );
}

/** The text that says what keeps the app from starting. */
async function findObstacle() {
  // Some Android phones can't tell whether they are online. Then it depends on whether the services answer.
  if (await isOffline(false)) return 'Alert.internet';
  return (await network.getTenantInfo()) ? undefined : 'Alert.ridersEnjoyingService';
}

/**
 * Shown until the first screen can open. When the phone is offline or the services don't answer, it says so and offers
 * another try.
 */
export function SplashScreen() {
  const dispatch = useDispatch();
  // True at first, and again if the session ends during the start: then the start has to begin again.
  const isIdle = useSelector(selectIsStartIdle);

  useEffect(() => {
    if (!isIdle) return;
    let isWaiting = true;

    const begin = async () => {
      const obstacle = await findObstacle().catch(() => 'Alert.internet' as const);
      if (obstacle) await installHeldTexts();
      if (!isWaiting) return;
      if (obstacle) {
        showAlert(strings('Alert.error'), strings(obstacle), [{ text: 'Retry', onPress: begin }]);
        return;
      }
      dispatch(isSignedIn({ firstOpen: true }));
      if (device.os === 'android' && location.asksAtStart) {
        location.requestPermission(locationRationale()).catch(captureException);
      }
    };

    begin();
    return () => {
      isWaiting = false;
    };
  }, [dispatch, isIdle]);

  return <SplashPicture />;
}
