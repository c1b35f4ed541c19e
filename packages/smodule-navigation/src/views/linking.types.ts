import type {LinkingOptions} from '@react-navigation/native';

/** Joins the browser's address and its back button to the navigation. Phones hand links to the app itself. */
export type Linking = LinkingOptions<Record<string, object | undefined>> | undefined;
