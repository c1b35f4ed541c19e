import {createContext, type PropsWithChildren, useContext} from 'react';

const NO_MODEL: object = {};

/** Hands the model of a tab view to what is drawn inside it. */
export const TabViewContext = createContext(NO_MODEL);

export const TabViewContextProvider = ({model, children}: PropsWithChildren<{readonly model: object}>) => (
  <TabViewContext value={model}>{children}</TabViewContext>
);

/** The model of the nearest tab view: whoever reads it knows what it is. */
export const useTabViewContext = <Model extends object>(): Partial<Model> =>
  useContext(TabViewContext) as Partial<Model>;
