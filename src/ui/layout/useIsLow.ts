import { useWindowDimensions } from 'react-native';

/** A phone is held sideways: what stands one below the other would leave no room for the content. */
export const useIsLow = () => useWindowDimensions().height < 480;
