import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { height, width } from '@/core/config';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { CameraView, pickPhoto } from '@/platform/camera';
import type { CameraHandle } from '@/platform/camera/types';
import { device } from '@/platform/device';
import { uploadAddressOf } from '@/platform/upload/address';
import { Icon } from '../icons/Icon';
import { corners } from '../theme/corners';
import { createStyles } from '../theme/createStyles';
import { HEADER_INSET } from '../theme/headerInset';
import { ink } from '../theme/ink';
import { textStyles } from '../theme/textStyles';
import { Theme } from '../theme/theme';
import { ButtonSubmit } from './ButtonSubmit';
import { Footer } from './Footer';
import { PressArea } from './PressArea';
import { Spinner } from './Spinner';
import { Text } from './Text';
import { Title } from './Title';
import { useIsMounted } from './useIsMounted';

function CloseButton({ onPress }: { onPress(): void }) {
  const colors = Colors.colors;
  const s = styles(colors);
  return (
    <PressArea
      accessibilityLabel={strings('Label.close')}
      hitSlop={8}
      onPress={onPress}
      style={s.close}
    >
      <View style={Theme(colors).plusIconContainer}>
        <Icon name="plus" size={32} color={ink(colors)} />
      </View>
    </PressArea>
  );
}

/** Only a close button, which floats over the picture. */
export const photoCameraHeader = (onClose: () => void): NativeStackNavigationOptions => ({
  headerTransparent: true,
  statusBarStyle: 'light',
  headerShadowVisible: false,
  gestureEnabled: false,
  headerRight: () => <CloseButton onPress={onClose} />,
});

interface PhotoCameraProps {
  /** For a screen that asks for the permission itself. After a refusal the rider chooses a picture. */
  access?: 'asking' | 'granted' | 'refused';
  title?: string;
  text?: string;
  textWithoutCamera?: string;
  /** 0 to 1. */
  quality: number;
  /** Set while the picture is being sent. The preview stands still then. */
  inProgress?: boolean;
  /** Called with the picture's address, in the form that an upload needs. */
  onPhoto(uri: string): void;
  onError(error: unknown): void;
}

/** A whole screen that takes one picture. Without a camera the rider chooses one. */
export function PhotoCamera({
  access = 'granted',
  title,
  text,
  textWithoutCamera = text,
  quality,
  inProgress = false,
  onPhoto,
  onError,
}: PhotoCameraProps) {
  const colors = Colors.colors;
  const s = styles(colors);
  const { top, bottom } = useSafeAreaInsets();
  const camera = useRef<CameraHandle>(null);
  // Undefined while the camera starts.
  const [isRunning, setIsRunning] = useState<boolean>();
  const [failures, setFailures] = useState(0);
  // A camera that has failed twice counts as missing, so that it can't keep a rider from ending the ride.
  const hasCamera = access === 'refused' || failures > 1 ? false : isRunning;
  const note = hasCamera === false ? textWithoutCamera : text;
  const [isShooting, setIsShooting] = useState(false);
  const isMounted = useIsMounted();

  const shoot = async () => {
    setIsShooting(true);
    try {
      const take = hasCamera ? camera.current?.takePhoto : undefined;
      const picture = await (take ?? pickPhoto)({ quality });
      // The rider may have closed the camera meanwhile.
      if (picture && isMounted()) onPhoto(uploadAddressOf(picture));
    } catch (error) {
      setFailures((count) => count + 1);
      onError(error);
    } finally {
      setIsShooting(false);
    }
  };

  return (
    <View style={s.screen}>
      {access === 'granted' && (
        <CameraView
          ref={camera}
          paused={inProgress}
          onReady={setIsRunning}
          style={StyleSheet.absoluteFill}
        />
      )}
      {note ? (
        <View style={[s.information, { top: Math.max(s.information.top, top + HEADER) }]}>
          {title ? (
            <Title accessibilityRole="header" style={s.title}>
              {title}
            </Title>
          ) : null}
          <Text style={s.text}>{note}</Text>
        </View>
      ) : null}
      {inProgress && hasCamera && (
        <View style={s.progress}>
          <Spinner size={36} color={colors.ACTIVE} />
        </View>
      )}
      {hasCamera === false ? (
        <View style={s.choose}>
          <Footer>
            <ButtonSubmit
              text={strings('Camera.choosePicture')}
              inProgress={isShooting || inProgress}
              call={shoot}
            />
          </Footer>
        </View>
      ) : (
        <PressArea
          accessibilityLabel={strings('DamageReport.takePhoto')}
          disabled={!hasCamera || isShooting || inProgress}
          hitSlop={20}
          onPress={shoot}
          style={[s.shutter, { bottom: 50 + bottom }, inProgress && s.resting]}
        >
          <View style={s.release} />
        </PressArea>
      )}
    </View>
  );
}

/** The height of the close button at the top of the picture. The box with the text begins below it. */
const HEADER = 64;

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
      marginHorizontal: 16 - HEADER_INSET,
      borderRadius: corners.round,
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
      borderRadius: corners.tile,
      backgroundColor: colors.WHITE,
    },
    title: { ...textStyles.body, fontWeight: '500', color: colors.BLACK_100 },
    text: {
      ...textStyles.detail,
      fontWeight: '400',
      // The paler greys can't be read in sunlight.
      color: colors.GRAY_1000,
    },
    progress: {
      position: 'absolute',
      bottom: 0.46 * height - 36,
      alignSelf: 'center',
      alignItems: 'center',
      justifyContent: 'center',
      width: 72,
      height: 72,
      borderRadius: corners.round,
      backgroundColor: 'rgba(11, 27, 42, 0.6)',
    },
    shutter: {
      position: 'absolute',
      alignSelf: 'center',
      alignItems: 'center',
      justifyContent: 'center',
      width: 64,
      height: 64,
      borderRadius: corners.round,
      backgroundColor: colors.WHITE,
      boxShadow: '0px 2px 12px rgba(0, 0, 0, 0.35)',
    },
    choose: { position: 'absolute', start: 0, end: 0, bottom: 0 },
    resting: { opacity: 0.4 },
    release: {
      width: 60,
      height: 60,
      borderWidth: 2,
      borderRadius: corners.round,
      borderColor: '#000000',
      backgroundColor: colors.WHITE,
    },
  };
});
