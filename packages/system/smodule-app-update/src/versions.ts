const parseVersion = (version: string): readonly number[] => version.split('.').map(Number);

/** "1.9" is older than "1.10", and as old as "1.9.0". An invalid version is never older. */
export const isOlder = (version: string, than: string | undefined): boolean => {
  const [own, other] = [parseVersion(version), parseVersion(than ?? '')];
  for (let i = 0; i < Math.max(own.length, other.length); i++) {
    const difference = (own[i] ?? 0) - (other[i] ?? 0);
    if (Number.isNaN(difference)) return false;
    if (difference !== 0) return difference < 0;
  }
  return false;
};
