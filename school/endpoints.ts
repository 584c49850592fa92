import { accounts } from './entities/accounts';
import { appServices } from './entities/appServices';
import { bindings } from './entities/bindings';
import { classes } from './entities/classes';
import { classRecords } from './entities/classRecords';
import { files } from './entities/files';
import { logins } from './entities/logins';
import { lookups } from './entities/lookups';
import { organs } from './entities/organs';
import { pages } from './entities/pages';
import { pens } from './entities/pens';
import { qrcodes } from './entities/qrcodes';
import { staff } from './entities/staff';
import { strokes, strokeSocket } from './entities/strokes';
import { students, studentSocket } from './entities/students';
import { works } from './entities/works';
import type { Endpoints, SocketMethod } from './server/endpoint';

/** Every path of the REST interface, each with what answers it. */
export const endpoints: Endpoints = {
  ...accounts,
  ...appServices,
  ...bindings,
  ...classRecords,
  ...classes,
  ...files,
  ...logins,
  ...lookups,
  ...organs,
  ...pages,
  ...pens,
  ...qrcodes,
  ...staff,
  ...students,
  ...strokes,
  ...works,
};

/** Every method that the apps send over their websocket. */
export const socketMethods: Record<string, SocketMethod> = {
  ...strokeSocket,
  ...studentSocket,
};
