import { useEffect, useState } from 'react';
import { appLogger } from '../../core/log.ts';
import { download } from '../../core/rest/download.ts';
import { AppProgressIndicator } from '../../ui/states/AppProgressIndicator.tsx';
import { ErrorMessageView } from '../../ui/states/ErrorMessageView.tsx';

interface FetchedImageProps {
  address: string;
  /** What the picture shows. */
  label: string;
}

/** A picture that a detail names by its address. */
export function FetchedImage({ address, label }: FetchedImageProps) {
  const [source, setSource] = useState<string | null>(null);
  const [hasFailed, setHasFailed] = useState(false);
  useEffect(() => {
    let made: string | null = null;
    let wanted = true;
    download(address).then(
      ({ reply, bytes }) => {
        if (!wanted) return;
        made = URL.createObjectURL(new Blob([bytes], { type: reply.header('Content-Type') }));
        setSource(made);
      },
      (error) => {
        appLogger().warning('Unable to load an image.', error);
        if (wanted) setHasFailed(true);
      },
    );
    return () => {
      wanted = false;
      if (made) URL.revokeObjectURL(made);
    };
  }, [address]);
  if (hasFailed) return <ErrorMessageView message="Wystąpił problem z ładowaniem obrazu." />;
  if (!source) return <AppProgressIndicator />;
  return <img src={source} alt={label} onError={() => setHasFailed(true)} />;
}
