import { CameraView } from 'expo-camera';
import type { StyleProp, ViewStyle } from 'react-native';

export interface QrScannerProps {
  /** The text of each code that comes into view. */
  onCode: (text: string) => void;
  /** Reads while true. */
  active: boolean;
  style?: StyleProp<ViewStyle>;
}

export const QrScanner = ({ onCode, active, style }: QrScannerProps) => (
  <CameraView
    barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
    onBarcodeScanned={active ? ({ data }) => onCode(data) : undefined}
    style={style}
  />
);
