import {createContext, type PropsWithChildren, useContext} from 'react';

const NO_MODEL: object = {};

/** Passes the model of a tab view to the components inside it. */
export const TabViewContext = createContext(NO_MODEL);

export const TabViewContextProvider = ({model, children}: PropsWithChildren<{readonly model: object}>) => (
  <TabViewContext value={model}>{children}</TabViewContext>
);

/** Returns the model of the nearest tab view. The caller must know its type. */
export const useTabViewContext = <Model extends object>(): Partial<Model> =>
  useContext(TabViewContext) as Partial<Model>;
