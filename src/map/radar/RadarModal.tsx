/*
 * Holds a draft of the radar's start time and radius and sends it to the store as a request to
 * create or change a radar. The first entry of the active radars decides what is offered: with
 * one, saving and cancelling; without one, setting a new radar at the rider's position. The draft
 * is filled once on mounting, so a radar that reaches the store later doesn't alter it. While the
 * time is being picked, the only button below just closes the wheels and sends nothing.
 */
import dayjs from 'dayjs';
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { now } from '@/core/client/clock';
import { RADAR_RADIUS } from '@/core/constants';
import { Colors } from '@/core/palette';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { INSTANT } from '@/core/utils/dates';
import { getCoordinates } from '@/core/utils/position';
import { showAlert } from '@/platform/alert';
import { links } from '@/platform/links';
import { push } from '@/platform/push';
import { ButtonPair } from '@/ui/components/ButtonPair';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { ModalBottom } from '@/ui/components/ModalBottom';
import { ModalHeader } from '@/ui/components/ModalElements';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';
import * as actions from '../store/actions';
import { selectActiveRadar } from '../store/selectors';
import { RadarRadiusPicker } from './RadarRadiusPicker';
import { RadarTimePicker } from './RadarTimePicker';
import { useRadarColor } from './useRadarColor';

/** A radar reports vehicles only by push notification, so this leads to the settings if those are not allowed. */
async function checkNotices() {
  // A permission query that fails counts as allowed, so a mere error brings no alert.
  if (await push.hasPermission().catch(() => true)) return;
  const text = (key: string) => strings(`Radar.notificationPermissionAlert.${key}`);
  showAlert(text('title'), text('text'), [
    { text: text('dontAllow'), style: 'cancel' },
    { text: text('settings'), onPress: () => links.openSettings() },
  ]);
}

/** Sets, changes or cancels a radar at the rider's place. Its circle shows on the map above. */
export function RadarModal() {
  const colors = Colors.colors;
  const s = styles(colors);
  const dispatch = useDispatch();
  const [radar] = useSelector(selectActiveRadar);
  const isCreating = useSelector(({ map }) => map.postRadarData.inProgress);
  const isChanging = useSelector(({ map }) => map.patchRadarData.inProgress);
  const isDeleting = useSelector(({ map }) => map.deleteRadar.inProgress);
  const color = useRadarColor();
  const [isPickingTime, setIsPickingTime] = useState(false);
  // Covers the wait for the position, when postRadarData hasn't been dispatched yet and isCreating
  // can't show progress.
  const [isLocating, setIsLocating] = useState(false);
  // Without a readable start time the parse gives NaN, which is falsy, so the draft starts at the
  // present moment.
  const [datetime, setDatetime] = useState(() => Date.parse(radar?.startTime ?? '') || now());
  // A stored radius of 0 or less counts as none and gives way to RADAR_RADIUS.
  const [radius, setRadius] = useState(radar && radar.radius > 0 ? radar.radius : RADAR_RADIUS);

  // Hands the draft radius to the store on opening and after each change, so that it can be read
  // outside this sheet before the radar is saved.
  useEffect(() => {
    dispatch(actions.setRadarRadius(radius));
  }, [dispatch, radius]);
  // Runs once per mount, so the permission is checked again only when the sheet is mounted anew.
  useEffect(() => {
    checkNotices();
  }, []);

  const startTime = dayjs(datetime).format(INSTANT);
  const create = async () => {
    setIsLocating(true);
    const [latitude, longitude] = await getCoordinates();
    setIsLocating(false);
    // The position arrives with the latitude first, but a GeoJSON point takes the longitude first:
    // [48.2, 16.37] becomes [16.37, 48.2].
    const position = { type: 'Point', coordinates: [longitude, latitude] } as const;
    dispatch(actions.postRadarData({ startTime, position, radius }));
  };

  return (
    <ModalBottom
      isOpen
      closeModal={() => dispatch(actions.openRadarModal(false))}
      useCloseIcon
      backButtonClose
      backdropOpacity={0}
      accessibilityLabel={strings('Radar.modalTitle')}
    >
      <ModalHeader headerText={strings('Radar.modalTitle')} />
      <RadarTimePicker
        date={datetime}
        latest={Date.parse(radar?.endTime ?? '') || undefined}
        onDateChange={setDatetime}
        dateTimePickerOpened={isPickingTime}
        onDateTimePickerOpened={setIsPickingTime}
      />
      {!isPickingTime && (
        <>
          <RadarRadiusPicker radius={radius} radiusColor={color} onUpdateRadius={setRadius} />
          <View style={s.info}>
            <Icon name="info" size={18} color={faintInk(colors)} />
            <Text style={s.infoText}>{strings('Radar.info')}</Text>
          </View>
        </>
      )}
      {radar && !isPickingTime ? (
        <ButtonPair
          secondary={{
            guarded: true,
            text: strings('Radar.modalButtonCancel'),
            disabled: isDeleting,
            inProgress: isDeleting,
            call: () => dispatch(actions.deleteRadar({ id: radar.id })),
            customButtonWrapperWhiteStyles: s.cancel,
            buttonCustomText: s.cancelText,
          }}
          main={{
            text: strings('Radar.modalButtonSave'),
            disabled:
              isChanging || (radius === radar.radius && datetime === Date.parse(radar.startTime)),
            inProgress: isChanging,
            // Sends both time and radius even if only one changed, but no position. The button
            // stays disabled until the draft differs from the stored radar: with 300 metres stored
            // and the time untouched, 350 enables it and going back to 300 disables it again.
            call: () => dispatch(actions.patchRadarData({ id: radar.id, startTime, radius })),
          }}
        />
      ) : (
        <ButtonSubmit
          guarded={!isPickingTime}
          text={strings(isPickingTime ? 'Radar.saveTime' : 'Radar.modalSubmitButton')}
          inProgress={isLocating || isCreating}
          call={isPickingTime ? () => setIsPickingTime(false) : create}
        />
      )}
    </ModalBottom>
  );
}

const styles = createStyles((colors) => ({
  info: { flexDirection: 'row', alignItems: 'center', gap: 10, marginTop: 6, marginBottom: 16 },
  infoText: {
    flex: 1,
    ...textStyles.note,
    color: faintInk(colors),
  },
  cancel: { borderColor: colors.DANGER },
  cancelText: { color: colors.DANGER },
}));
