import { openStorage } from '@/platform/storage/storage';
import 'expo';
import { LogBox } from 'react-native';
import { launch } from '@/platform/launch';
import { NoStore } from './NoStore';
import { WaitApiPage } from './WaitApiPage';

const AppNameRecord = { name: 'mrkw', displayName: 'mrkw' };

LogBox.ignoreLogs([
  'Sending `SmartPenManagerEvent` with no listeners registered',
  'Sending `MobileAuthReminder` with no listeners registered',
  'Non-serializable values were found in the navigation state',
]);

// Everything reads the store synchronously, so it is open before anything is drawn.
void launch(AppNameRecord.name, WaitApiPage, openStorage, NoStore);
