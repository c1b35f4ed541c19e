import type {AnalyticsClient} from './client';

/** Data that events can include. */
export type AnalyticsContextData = {
  readonly backendUserUuid?: string;
  readonly backendIsAuthorised?: boolean;
  readonly isPrimeUser?: boolean;
  readonly isMerge?: boolean;
};

export const createAnalyticsContext = ({
  setCommonParams,
}: Pick<AnalyticsClient, 'setCommonParams' | 'setUserId'>) => {
  let context: AnalyticsContextData = {};
  const set = (change: AnalyticsContextData): void => {
    context = {...context, ...change};
  };
  return {
    setUserBackendUserUUID: (uuid: string | null): void => {
      const backendUserUuid = uuid ?? undefined;
      set({backendUserUuid});
      setCommonParams({backendUserUuid});
    },
    setUserIsAuthorized: (backendIsAuthorised: boolean): void => {
      set({backendIsAuthorised});
      setCommonParams({backendIsAuthorised});
    },
    setIsPrimeUser: (isPrimeUser: boolean): void => set({isPrimeUser}),
    setIsMerge: (isMerge: boolean): void => set({isMerge}),
    getContext: (): AnalyticsContextData => context,
  };
};

export type AnalyticsContext = ReturnType<typeof createAnalyticsContext>;
