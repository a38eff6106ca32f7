/*
 * Collects a text and photos for one part and sends them as a report. The part's code is read from
 * the store and the vehicle from the route, so setPart must be dispatched before this screen
 * opens. Photos come by way of the store: the camera screen adds their addresses and starts the
 * uploads, and the form reads both the addresses and the uploaded files. Closing the screen clears
 * these, while savedParts stays, so a part that is opened again starts with its saved text and
 * photos.
 */
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { useEffect, useState } from 'react';
import { Image, ScrollView, View } from 'react-native';
import { isLowScreen } from '@/core/config';
import { NavigationService, type ScreenProps } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { useDispatch, useSelector, useStore } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { getTextAlign } from '@/core/utils/direction';
import { device } from '@/platform/device';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { Footer } from '@/ui/components/Footer';
import { PressArea } from '@/ui/components/PressArea';
import { pageHeader } from '@/ui/components/pageHeader';
import { Spinner } from '@/ui/components/Spinner';
import { Text } from '@/ui/components/Text';
import { TextField } from '@/ui/components/TextField';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { useKeyboardOverlap } from '@/ui/components/useKeyboardOverlap';
import { Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { HEADER_INSET } from '@/ui/theme/headerInset';
import { FORM_GUTTER } from '@/ui/theme/pageStyles';
import { lightShadow } from '@/ui/theme/shadows';
import { textStyles } from '@/ui/theme/textStyles';
import { DamageTab } from '../components/DamageTab';
import { removeSavedPart, reportDamage, resetImagesAndFiles } from '../store/actions';
import { type Subject, selectDamage, selectSubject } from '../store/selectors';

declare module '@/core/navigation/params' {
  interface RouteParams {
    /** `part` is the part's label; its code is in the store. */
    DamageDescription: { part: string; subject: Subject };
  }
}

/**
 * Shared by the hardware back key and the delete button, so that both end at the list of parts.
 */
const backToParts = () => NavigationService.navigate('DamageReport');

export function damageDescriptionNavigationOptions({
  route,
}: ScreenProps<'DamageDescription'>): NativeStackNavigationOptions {
  // The label is only for the heading; a part is looked up by its code.
  const { part } = route.params;
  return {
    ...pageHeader({
      heading: <DamageTab isMarked icon="edit" text={part} />,
      onBack: NavigationService.back,
    }),
    headerRight: () => <DeleteButton />,
  };
}

/** Deselects the part. A report that was sent stays with the backend. */
function DeleteButton() {
  const colors = Colors.colors;
  const store = useStore();
  const onDelete = () => {
    // The code is read at the press, because the route has just the label. The reducer then drops
    // both the saved report and the selection of this code.
    store.dispatch(removeSavedPart(selectDamage(store.getState()).part));
    backToParts();
  };
  return (
    <PressArea
      accessibilityLabel={strings('DamageReport.remove')}
      hitSlop={4}
      onPress={onDelete}
      style={styles(colors).trash}
    >
      <Icon name="trash" size={22} color={colors.DANGER} />
    </PressArea>
  );
}

/** The rider's description and photos of one damaged part. */
export function DamageDescription({ route }: ScreenProps<'DamageDescription'>) {
  const dispatch = useDispatch();
  const part = useSelector(({ damage }) => damage.part);
  useHardwareBack(backToParts);
  // Does nothing on opening; the inner function runs when the screen closes. Photos and files
  // carry no part code, so without this they would go along with the next part's report. The
  // camera screen opens on top and leaves this one mounted, so the photos survive the way there
  // and back.
  useEffect(() => () => void dispatch(resetImagesAndFiles()), [dispatch]);
  // The key makes a new form for another part. Without it the text and the saved report of the
  // previous part would stay, as the form reads them into its state just once.
  return <Form key={part} subject={route.params.subject} />;
}

/**
 * Holds the text in its own state and takes photos and progress from the store. It expects to be
 * mounted anew for each part.
 */
function Form({ subject }: { subject: Subject }) {
  const colors = Colors.colors;
  const s = styles(colors);
  const store = useStore();
  const { ref, overlap } = useKeyboardOverlap();
  const { part, imagesUri, savedParts, ...damage } = useSelector(selectDamage);
  // Kept as it was on opening. Read live, a report that is saved with photo A while A is still in
  // imagesUri would show A twice, with the same key.
  const [saved] = useState(savedParts[part]);
  const [description, setDescription] = useState(saved?.description ?? '');
  // Photos of the saved report come first, then those taken since. The saved entry is null after a
  // part was removed, hence the `?.`.
  const photos = [...(saved?.savedImages ?? []), ...imagesUri];
  const isUploading = damage.takePhotoDamage.inProgress;
  const isSending = damage.reportDamage.inProgress;
  // On iOS only a photo taken since the form opened counts, elsewhere one of the saved report does
  // as well. With one saved photo and no new one this is false on iOS and true on other systems.
  const hasPhoto = (device.os === 'ios' ? imagesUri : photos).length > 0;

  // If the store no longer yields the vehicle, the report goes out with the subject from the route
  // and without a rental.
  const save = () => {
    // Read now: the vehicle may have moved since the screen opened, or its rental ended.
    const { vehicleId, currentRentalId, branchId, vehiclePosition } = selectSubject(
      store.getState(),
      subject.vehicleId,
    ) ?? { ...subject, currentRentalId: '' as const };
    // Files are the uploads now in the store, reduced to their ids. The addresses of all photos on
    // show, earlier ones included, travel separately as savedImages, from which the form draws
    // them when the part is opened again.
    const files = damage.takePhotoDamage.file.map(({ id }) => ({ id }));
    store.dispatch(
      reportDamage({
        vehicleId,
        part,
        currentRentalId,
        description,
        branchId,
        vehiclePosition,
        files,
        savedImages: photos,
      }),
    );
  };

  // A low screen has no line left for it while the keyboard is open, so it stands beside the photos there.
  const hint = (
    <Text style={[s.hint, !isLowScreen && s.below]}>{strings('DamageReport.takePhoto')}</Text>
  );
  // Save needs a description, a photo and no running upload. During sending `disabled` is false
  // whatever the fields hold, and `inProgress` marks the button instead. The camera tile is busy
  // during an upload or a report, as a photo added then would not be in the files being sent.
  return (
    <View ref={ref} style={s.screen}>
      <TextField
        placeholder={strings('DamageReport.placeholder')}
        value={description}
        onChangeText={setDescription}
        multiline
        autoFocus
        keyboardType="email-address"
        autoCorrect={false}
        autoCapitalize="none"
        returnKeyType="next"
        style={s.field}
      />
      <ScrollView
        horizontal
        keyboardShouldPersistTaps="handled"
        showsHorizontalScrollIndicator={false}
        style={s.photoRow}
        contentContainerStyle={s.photos}
      >
        <PressArea
          accessibilityLabel={strings('DamageReport.addPhoto')}
          busy={isUploading || isSending}
          onPress={() => NavigationService.navigate('DamageTakePhoto')}
          style={s.camera}
        >
          {isUploading ? (
            <Spinner size={24} color={colors.BLACK} />
          ) : (
            <Icon name="camera" size={28} color={colors.GRAY_1000} />
          )}
        </PressArea>
        {photos.map((uri, place) => (
          <Image
            key={uri}
            source={{ uri }}
            accessible
            accessibilityLabel={strings('DamageReport.photo', { number: place + 1 })}
            style={s.thumbnail}
          />
        ))}
        {isLowScreen && hint}
      </ScrollView>
      {!isLowScreen && hint}
      <Footer gutter={0} keyboard={overlap}>
        <ButtonSubmit
          text={strings('DamageReport.save')}
          // A photo that is still being uploaded would be missing in the report.
          disabled={!isSending && (!description || !hasPhoto || isUploading)}
          inProgress={isSending}
          call={save}
        />
      </Footer>
    </View>
  );
}

/**
 * The photo row's negative margin undoes the screen's gutter, so that photos scroll to the very
 * edge, and its content padding puts the gutter back before the first one. `flexGrow: 0` keeps the
 * row at the height of its photos, which leaves the remaining height to the text field.
 */
const styles = createStyles((colors) => ({
  screen: { flex: 1, paddingHorizontal: FORM_GUTTER, backgroundColor: colors.BACKGROUND },
  trash: {
    width: 38,
    height: 38,
    marginEnd: 16 - HEADER_INSET,
    alignItems: 'center',
    justifyContent: 'center',
  },
  field: {
    flex: 1,
    marginTop: 20,
    ...textStyles.title,
    textAlign: getTextAlign(),
    textAlignVertical: 'top',
  },
  photoRow: { flexGrow: 0, marginHorizontal: -FORM_GUTTER },
  photos: { alignItems: 'center', gap: 20, paddingHorizontal: FORM_GUTTER, paddingVertical: 8 },
  camera: {
    width: 52,
    height: 52,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: corners.control,
    backgroundColor: colors.WHITE,
    ...lightShadow,
  },
  thumbnail: {
    width: 51,
    height: 52,
    borderRadius: corners.control,
    backgroundColor: colors.GRAY_20,
  },
  below: { marginTop: 7, marginBottom: 15 },
  hint: {
    ...textStyles.detail,
    color: colors.GRAY_700,
  },
}));
