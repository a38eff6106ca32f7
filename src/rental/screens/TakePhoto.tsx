import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { height, width } from '@/core/config';
import { NavigationService, type ScreenProps } from '@/core/navigation';
import { Colors } from '@/core/palette';
import type { Rental } from '@/core/records/rental';
import { store } from '@/core/store/access';
import { setError, setMultipleRentalProcess } from '@/core/store/actions';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { getWritingDirection } from '@/core/utils/direction';
import { CameraView } from '@/platform/camera';
import type { CameraHandle } from '@/platform/camera/types';
import { device } from '@/platform/device';
import { launch } from '@/platform/launch';
import { cancelTakePhoto, takePhoto, takePhotoFail } from '@/profile/store/actions';
import { selectIsPhotoInProgress } from '@/profile/store/selectors';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { PressArea } from '@/ui/components/PressArea';
import { Spinner } from '@/ui/components/Spinner';
import { Text } from '@/ui/components/Text';
import { Title } from '@/ui/components/Title';
import { Icon } from '@/ui/icons/Icon';
import { createStyles } from '@/ui/theme/createStyles';
import { Theme } from '@/ui/theme/theme';

/** Without a photo: the ride goes on. */
function leave() {
  store.dispatch(setMultipleRentalProcess(false, null, ''));
  NavigationService.back();
}

function CloseButton() {
  const colors = Colors.colors;
  const s = styles(colors);
  return (
    <PressArea
      accessibilityLabel={strings('Label.close')}
      hitSlop={8}
      onPress={leave}
      style={s.close}
    >
      <View style={Theme(colors).plusIconContainer}>
        <Icon name="plus" size={32} color={colors.COLORMODE ? colors.WHITE : colors.BLACK} />
      </View>
    </PressArea>
  );
}

export const takePhotoNavigationOptions: NativeStackNavigationOptions = {
  headerTransparent: true,
  headerShadowVisible: false,
  gestureEnabled: false,
  headerRight: () => <CloseButton />,
};

declare module '@/core/navigation/params' {
  interface RouteParams {
    /** The ride to end; without one it is the ride whose end was checked. */
    TakePhoto: { rental?: Pick<Rental, 'id'> } | undefined;
  }
}

/** The last step of a ride: a picture that shows how the vehicle is parked. */
export function TakePhoto({ route }: ScreenProps<'TakePhoto'>) {
  const colors = Colors.colors;
  const s = styles(colors);
  const dispatch = useDispatch();
  const { top, bottom } = useSafeAreaInsets();
  const camera = useRef<CameraHandle>(null);
  // Undefined while the camera starts.
  const [hasCamera, setHasCamera] = useState<boolean>();
  const [isShooting, setIsShooting] = useState(false);
  const inProgress = useSelector(selectIsPhotoInProgress);

  useEffect(() => {
    const stop = launch.onBack(() => {
      leave();
      return true;
    });
    return () => {
      stop();
      // Whatever led away from here: a photo that is still on its way must not end the ride.
      dispatch(cancelTakePhoto());
    };
  }, [dispatch]);

  const shoot = async () => {
    setIsShooting(true);
    try {
      const picture = await camera.current?.takePhoto({ quality: 0.2 });
      if (!picture) return;
      dispatch(
        takePhoto({
          photoName: 'parking.jpg',
          type: 'image/jpg',
          uri: device.os === 'ios' ? picture.uri.replace(/^file:\/\//, '') : picture.uri,
          selectedRental: route.params?.rental,
        }),
      );
    } catch (error) {
      dispatch(setError({ error, action: takePhotoFail }));
    } finally {
      setIsShooting(false);
    }
  };

  return (
    <View style={s.screen}>
      <CameraView
        ref={camera}
        paused={inProgress}
        onReady={setHasCamera}
        style={StyleSheet.absoluteFill}
      />
      <View style={[s.information, { top: Math.max(s.information.top, top + HEADER) }]}>
        <Title accessibilityRole="header" style={s.title}>
          {strings('Camera.parking')}
        </Title>
        <Text style={s.text}>
          {strings(hasCamera === false ? 'Camera.noCamera' : 'Camera.snapPhoto')}
        </Text>
      </View>
      {inProgress && hasCamera && (
        <View style={s.progress}>
          <Spinner size={36} color={colors.ACTIVE} />
        </View>
      )}
      {hasCamera === false ? (
        <View style={[s.choose, { bottom: 30 + bottom }]}>
          <ButtonSubmit
            text={strings('Camera.choosePicture')}
            inProgress={isShooting || inProgress}
            call={shoot}
            guarded
          />
        </View>
      ) : (
        <PressArea
          accessibilityLabel={strings('DamageReport.takePhoto')}
          disabled={!hasCamera || isShooting || inProgress}
          hitSlop={20}
          guarded
          onPress={shoot}
          style={[s.shutter, { bottom: 50 + bottom }, inProgress && s.resting]}
        >
          <View style={s.release} />
        </PressArea>
      )}
    </View>
  );
}

/** The close button floats over the picture, the box begins below it. */
const HEADER = 56;

const styles = createStyles((colors) => {
  const isIos = device.os === 'ios';
  return {
    screen: { flex: 1, backgroundColor: '#000000' },
    // The picture behind it may have any colour.
    close: {
      alignItems: 'center',
      justifyContent: 'center',
      width: 44,
      height: 44,
      marginHorizontal: 12,
      borderRadius: 22,
      backgroundColor: colors.COLORMODE ? `${colors.BLACK_100}CC` : `${colors.WHITE}CC`,
    },
    information: {
      position: 'absolute',
      top: isIos ? 90 : 60,
      alignSelf: 'center',
      width: 0.9 * width,
      minHeight: isIos ? 90 : 0.13 * height,
      justifyContent: 'center',
      gap: 4,
      padding: 12,
      borderRadius: 6,
      backgroundColor: colors.WHITE,
    },
    title: { fontSize: 16, lineHeight: 21, fontWeight: '500', color: colors.BLACK_100 },
    text: {
      fontSize: 15,
      lineHeight: 20,
      fontWeight: '400',
      // The paler greys can't be read in the sun.
      color: colors.GRAY_1000,
      writingDirection: getWritingDirection(),
    },
    progress: {
      position: 'absolute',
      bottom: 0.46 * height - 36,
      alignSelf: 'center',
      alignItems: 'center',
      justifyContent: 'center',
      width: 72,
      height: 72,
      borderRadius: 36,
      backgroundColor: 'rgba(11, 27, 42, 0.6)',
    },
    shutter: {
      position: 'absolute',
      alignSelf: 'center',
      alignItems: 'center',
      justifyContent: 'center',
      width: 64,
      height: 64,
      borderRadius: 32,
      backgroundColor: colors.WHITE,
      boxShadow: '0px 2px 12px rgba(0, 0, 0, 0.35)',
    },
    choose: { position: 'absolute', start: 20, end: 20 },
    resting: { opacity: 0.4 },
    release: {
      width: 60,
      height: 60,
      borderWidth: 2,
      borderRadius: 30,
      borderColor: '#000000',
      backgroundColor: colors.WHITE,
    },
  };
});
