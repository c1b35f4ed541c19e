/**
 * Fails if the journey takes longer, so that a journey that waits for something forever doesn't block the
 * run.
 */
export const withTimeout = async (journey: Promise<void>, timeoutMs: number) => {
  let timer: NodeJS.Timeout | undefined;
  const late = new Promise<never>((_, reject) => {
    timer = setTimeout(
      () => reject(new Error(`The journey took longer than ${timeoutMs / 1000} s`)),
      timeoutMs,
    );
  });
  await Promise.race([journey, late]).finally(() => clearTimeout(timer));
};
