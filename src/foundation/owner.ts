/**
 * What a rider has begun and the app carries out later, such as a ride once there is a card, belongs to somebody: to his login
 * (`GetLoginNumber`) or to a ride (`GetCurOrderId`). `owner` tells which one there is. The function that comes back does
 * nothing any more once it is another one, or none.
 */
export function ownedBy(owner: () => unknown, run: () => unknown): () => void {
  const first = owner();
  return () => {
    if (owner() === first) run();
  };
}
