import * as Sharing from 'expo-sharing';
import { Share } from 'react-native';
import { files } from '@/platform/files/files';
import { hostModule } from '@/platform/host';

interface VideoMessage {
  title: string;
  description: string;
  videoUrl: string;
  videoLowBandUrl: string;
  /** Path of the picture; empty for none. */
  thumbnail: string;
}

/** The messaging app's own library; what is sent goes to a chat that the user chooses there. */
export interface Messaging {
  register(scheme: string, domains: string): void;
  isInstalled(): Promise<boolean>;
  /** By path or web address; rejects when there is nothing to send. */
  sendImage(address: string): void | Promise<void>;
  sendVideo(message: VideoMessage): void;
}

/** Without the library the system's share dialog carries what is sent, whichever app the phone has. */
const ours: Messaging = {
  register: () => undefined,
  isInstalled: async () => true,
  sendImage: shareImage,
  sendVideo: ({ title, videoUrl }) => void Share.share({ message: `${title}\n${videoUrl}` }).catch(() => undefined),
};

async function shareImage(address: string) {
  let path = address;
  if (address.startsWith('http')) {
    path = `${files.folders.cache}/shared.png`;
    await files.download(address, path);
  }
  // Ends only with the system's dialog.
  void Sharing.shareAsync(await files.address(path), { mimeType: 'image/png' }).catch(() => undefined);
}

export const messaging = hostModule('Messaging', ours);
