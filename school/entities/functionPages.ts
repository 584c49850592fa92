import type { FunctionPages } from '@/domain/functionPages';
import { signedIn, type Endpoints } from '../endpoint';

/** Printed pages on which a stroke is a command: ink widths and colours, and the field for a student number. */
export const functionPages: FunctionPages = {
  tk1Pages: ['901-5'],
  tk2Pages: ['902-5'],
  tk3Pages: ['903-5'],
  fc1Pages: ['911-5'],
  fc2Pages: ['912-5'],
  fc3Pages: ['913-5'],
  discernPages: ['921-5'],
  ownPages: [],
  jointPages: [],
};

export const pageSets: Endpoints = {
  '/qbms/maskPageRest/queryFunctionMaskPageDetails': signedIn(() => functionPages),
  '/qbms/maskPageRest/queryStudentsMaskPageDetailV2s': signedIn(() => ({
    studentNumPages: {},
    oneStudentNumPages: {},
    classOneStudentNumPages: {},
    studentNumBindPages: {},
  })),
  '/qbms/handwritingClassifyRest/initAddOwnHandwritingClassify': signedIn(() => true),
};
