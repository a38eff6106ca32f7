import { useEffect, useState } from 'react';

const PAUSE_AFTER_FAILURE = 2000;

/** Code that is loaded when it is first shown: a constant of its module, which `useChunk` fills. */
interface Chunk<Code> {
  load(): Promise<Code>;
  loaded?: Code;
}

/** Undefined for the moment in which it is first loaded. */
export function useChunk<Code extends object>(chunk: Chunk<Code>): Code | undefined {
  const [code, setCode] = useState(chunk.loaded);
  useEffect(() => {
    let isWanted = true;
    const load = async () => {
      try {
        chunk.loaded ??= await chunk.load();
        setCode(chunk.loaded);
      } catch {
        // A browser fetches it, and may be without a connection just now.
        setTimeout(() => isWanted && load(), PAUSE_AFTER_FAILURE);
      }
    };
    load();
    return () => {
      isWanted = false;
    };
  }, [chunk]);
  return code;
}
