/*
 * Shows the browser's camera in a video element, from which it reads QR codes and takes photos.
 * Opening the camera sets `stream`, and the effects for playback, torch and code reading wait for
 * it. If opening fails, the video is removed and `takePhoto` opens a file chooser instead.
 */
import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { readCode } from './codeReader.web';
import type { CameraPermission, CameraViewProps, Photo, PhotoOptions, PickPhoto } from './types';

/**
 * In pixels. Wider pictures are scaled down to this.
 */
const photoWidth = 1000;

export const pickPhoto: PickPhoto = () =>
  new Promise((resolve) => {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = 'image/*';
    // Without this, the promise would stay pending when the rider closes the chooser without a
    // file.
    input.addEventListener('cancel', () => resolve(undefined));
    input.addEventListener('change', () => {
      const file = input.files?.[0];
      resolve(file && { uri: URL.createObjectURL(file), type: file.type, name: file.name });
    });
    input.click();
  });

function still(video: HTMLVideoElement, { quality = 0.5 }: PhotoOptions): Promise<Photo> {
  const canvas = document.createElement('canvas');
  // At most 1, so that small pictures aren't enlarged: 2000x1500 becomes 1000x750, while 640x480
  // stays as it is.
  const scale = Math.min(1, photoWidth / video.videoWidth);
  canvas.width = video.videoWidth * scale;
  canvas.height = video.videoHeight * scale;
  canvas.getContext('2d')?.drawImage(video, 0, 0, canvas.width, canvas.height);
  return new Promise((resolve, reject) =>
    canvas.toBlob(
      (blob) =>
        blob
          ? resolve({ uri: URL.createObjectURL(blob), type: 'image/jpeg', name: 'photo.jpg' })
          : reject(new Error('The camera gave no picture')),
      'image/jpeg',
      quality,
    ),
  );
}

export function CameraView({
  ref,
  style,
  torch = false,
  paused = false,
  onCode,
  onReady,
}: CameraViewProps) {
  const video = useRef<HTMLVideoElement>(null);
  // Undefined while the rider still decides, null without a camera.
  const [stream, setStream] = useState<MediaStream | null>();
  // Holds the newest callbacks, so that a new function from the parent doesn't open the camera
  // again.
  const latest = useRef({ onCode, onReady });
  latest.current = { onCode, onReady };

  useEffect(() => {
    let isOver = false;
    let opened: MediaStream | undefined;
    const open = async () => {
      try {
        opened = await navigator.mediaDevices.getUserMedia({
          video: { facingMode: { ideal: 'environment' } },
        });
        // The view was closed while the browser was still asking. The cleanup found no stream to
        // stop then, so the camera would stay on.
        if (isOver) for (const track of opened.getTracks()) track.stop();
        else setStream(opened);
      } catch {
        if (isOver) return;
        setStream(null);
        latest.current.onReady?.(false);
      }
    };
    void open();
    return () => {
      isOver = true;
      for (const track of opened?.getTracks() ?? []) track.stop();
    };
  }, []);

  useEffect(() => {
    // Effects run in the order in which they are written, so the source is set before the next
    // effect plays it.
    if (video.current && stream) video.current.srcObject = stream;
  }, [stream]);

  useEffect(() => {
    if (!stream || !video.current) return;
    if (paused) video.current.pause();
    else video.current.play().catch(() => {});
  }, [stream, paused]);

  useEffect(() => {
    // Browsers skip an `advanced` constraint that they can't meet, so a camera without a torch
    // keeps running.
    const light = { advanced: [{ torch } as MediaTrackConstraintSet] };
    stream
      ?.getVideoTracks()[0]
      ?.applyConstraints(light)
      .catch(() => {});
  }, [stream, torch]);

  // A boolean, so that the loop restarts only when reading is switched on or off, not with each
  // new `onCode`.
  const readsCodes = Boolean(onCode) && !paused;
  useEffect(() => {
    if (!stream || !readsCodes) return;
    let timer: ReturnType<typeof setTimeout>;
    let isOver = false;
    const look = async () => {
      const code = video.current && (await readCode(video.current));
      // Reading was stopped during the wait. The cleanup could clear only an earlier timer, so
      // this look must not set another.
      if (isOver) return;
      if (code) latest.current.onCode?.(code);
      // Set only after a look has ended, so looks never overlap, however long the reader takes.
      timer = setTimeout(look, 250);
    };
    void look();
    return () => {
      isOver = true;
      clearTimeout(timer);
    };
  }, [stream, readsCodes]);

  useImperativeHandle(ref, () => ({
    takePhoto: async (options = {}) =>
      stream && video.current ? still(video.current, options) : pickPhoto(),
  }));

  // The video is drawn even before there is a stream, so that `video.current` exists when the
  // effects receive one.
  return (
    <View style={[styles.frame, style]}>
      {stream !== null && (
        <video
          ref={video}
          muted
          playsInline
          onLoadedData={() => latest.current.onReady?.(true)}
          style={{ width: '100%', height: '100%', objectFit: 'cover' }}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden', backgroundColor: '#10151b', justifyContent: 'center' },
});

/** Always granted, because the browser itself asks when the view opens. After a refusal the rider chooses a file. */
export const cameraPermission: CameraPermission = {
  hasPermission: async () => true,
  requestPermission: async () => true,
};
