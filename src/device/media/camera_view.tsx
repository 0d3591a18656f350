/*
 * Opens the device's camera once when the view mounts, lets it put its picture into a view of its
 * own, and closes it on unmount. The outcome moves the status from "pending" to "ready" or
 * "refused", and the render function in `children` draws over the picture from that status and the
 * running camera. Codes and texts that are found travel back through the current props.
 */
import type { ReactNode } from 'react';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { View } from 'react-native';
import type { CameraPermissionRequest, RecognizedText, RunningCamera, ScannedBarcode } from './camera.ts';
import { deviceCamera } from './camera.ts';

/** "pending" while the phone asks its user. */
export type CameraStatus = 'pending' | 'refused' | 'ready';

interface CameraViewProps {
  readonly style?: StyleProp<ViewStyle>;
  readonly isTorchOn: boolean;
  readonly permissionRequest: CameraPermissionRequest;
  readonly onBarcodeRead?: ((barcode: ScannedBarcode) => void) | undefined;
  /**
   * Needs `onBarcodeRead` beside it: without that one the browser's camera starts no reader at
   * all.
   */
  readonly onTextRecognized?: ((text: RecognizedText) => void) | undefined;
  /** What lies over the picture. */
  readonly children: (status: CameraStatus, camera: RunningCamera | undefined) => ReactNode;
}

/** The live picture of the camera on the phone's back. It is read once whether texts are wanted. */
export function CameraView(props: CameraViewProps) {
  const { style, isTorchOn, children } = props;
  const preview = useRef<View>(null);
  const [status, setStatus] = useState<CameraStatus>('pending');
  const [camera, setCamera] = useState<RunningCamera>();

  const open = useEffectEvent(() =>
    deviceCamera.current.open({
      container: preview.current,
      permissionRequest: props.permissionRequest,
      onBarcodeRead: props.onBarcodeRead && onBarcodeRead,
      onTextRecognized: props.onTextRecognized && onTextRecognized,
    }),
  );
  // Calls the handler of the latest render, so a parent may pass a new function each time without
  // the camera being reopened.
  const onBarcodeRead = useEffectEvent((barcode: ScannedBarcode) => props.onBarcodeRead?.(barcode));
  const onTextRecognized = useEffectEvent((text: RecognizedText) => props.onTextRecognized?.(text));

  useEffect(() => {
    let isMounted = true;
    let opened: RunningCamera | undefined;
    void open().then((running) => {
      opened = running;
      // Unmounted while the user was still being asked: the cleanup ran with `opened` undefined,
      // so the stream has to be stopped here.
      if (!isMounted) return running?.close();
      setCamera(running);
      setStatus(running ? 'ready' : 'refused');
    });
    return () => {
      isMounted = false;
      opened?.close();
    };
  }, []);

  // Depends on `camera` too, so a torch switched on during "pending" lights once the camera is
  // there.
  useEffect(() => camera?.setTorch(isTorchOn), [camera, isTorchOn]);

  return (
    <View style={style}>
      <View ref={preview} style={fill} />
      {children(status, camera)}
    </View>
  );
}

const fill = { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 } as const;
