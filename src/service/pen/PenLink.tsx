import { useInitSmartPen } from './useInitSmartPen';

/** The link to the pens as a component, so that it can be loaded once the first screen stands. */
export default function PenLink() {
  useInitSmartPen();
  return null;
}
