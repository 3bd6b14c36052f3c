import { useState } from 'react';
import { ApiError, apiConsentimentosModulos, type ConsentimentoModulo } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { Aviso, Text } from '@/ui';
import { EcraDoEducando } from '../EcraDoEducando';
import { CartaoDoModulo } from './CartaoDoModulo';

const chaveDe = ({ atleta_id, modulo }: ConsentimentoModulo) => `${atleta_id}|${modulo}`;

/** What clubs want to collect of a family's athletes: the texts, the answers, and who opened the data. */
export function ConsentimentosModulos() {
  const { t } = useI18n();
  const carga = useCarregar(['consentimentos-por-modulo'], ({ token }) => apiConsentimentosModulos(token), {
    esquecer: true,
  });
  // The text that was opened in each card: a new version of it has to be opened again.
  const [abertos, setAbertos] = useState<Record<string, number | undefined>>({});
  function abrir(k: ConsentimentoModulo, texto?: number): void {
    const cartao = chaveDe(k);
    setAbertos((antes) => ({ ...antes, [cartao]: texto }));
  }

  const { fazer: agir, aFazer } = useAcao(
    async ({ token }, k: ConsentimentoModulo, pedir: (token: string) => Promise<unknown>) => {
      await pedir(token).catch((erro) => {
        if (erro instanceof ApiError && erro.status === 409) abrir(k);
        void carga.recarregar();
        throw erro;
      });
      await carga.recarregar();
    },
    { titulo: t('escolar.erroAcao'), semLogin: 'sem sessão' },
  );

  return (
    <EcraDoEducando
      erro={t('escolar.erroLer')}
      title={t('escolar.titulo')}
      antes={<Text letra="nota">{t('escolar.intro')}</Text>}
      carga={carga}
    >
      {({ consentimentos }) =>
        consentimentos.length ? (
          consentimentos.map((k) => (
            <CartaoDoModulo
              key={chaveDe(k)}
              consentimento={k}
              aberto={!!k.texto && abertos[chaveDe(k)] === k.texto.id}
              aoAbrir={(aberto) => abrir(k, aberto ? k.texto?.id : undefined)}
              aFazer={aFazer}
              agir={(pedir) => agir(k, pedir)}
            />
          ))
        ) : (
          <Aviso texto={t('escolar.vazio')} />
        )
      }
    </EcraDoEducando>
  );
}
