/** For a screen without parameters. */
export type NoParams = Readonly<Record<string, never>>;

/**
 * The name of every screen, with its parameters. A feature adds its own screens next to the constants with
 * their names:
 *
 *     declare module '@lmco/smodule-navigation' {
 *       interface ScreenTable {
 *         readonly [PROMO_SCREEN]: {readonly slug: string};
 *       }
 *     }
 *
 * Declare it for '@lmco/smodule-navigation', not for this file. It merges because index.ts exports this whole
 * file.
 */
export interface ScreenTable {
  readonly HomeTabs: InnerScreen;
  readonly HomeStack: InnerScreen;
  readonly CATALOG_STACK: InnerScreen;
  readonly FavoriteStack: InnerScreen;
  readonly ProfileStack: InnerScreen;
  readonly CartStack: InnerScreen;
  readonly CheckoutStack: InnerScreen;
  readonly PRODUCT_STACK: InnerScreen;
  readonly ModalCatalogStack: InnerScreen;
  readonly FiltersStack: InnerScreen;
  readonly InitialScreen: NoParams;
  readonly AwaitedScreen: NoParams;
}

export type ScreenName = keyof ScreenTable & string;

/**
 * Parameters of a stack: the screen to open in it. With `initial: false`, it opens over the stack's first
 * screen.
 */
export type InnerScreen =
  | {readonly screen?: undefined}
  | {
      readonly [Name in ScreenName]: {
        readonly screen: Name;
        readonly params?: ScreenTable[Name];
        readonly initial?: boolean;
      };
    }[ScreenName];
