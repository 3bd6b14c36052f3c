import { useState } from 'react';
import type { PropostaDeClube } from '@/data/api';
import { apiAdminAprovarClube, apiAdminDevolverClube } from '@/data/api/administracao';
import { useI18n } from '@/shell/i18n';
import { Cartao, Input, Label, Ligacao, Pilha, PrimaryButton, Text } from '@/ui';
import { porPontos } from '@/ui/porPontos';
import { Resguardo } from '@/ui/Resguardo';
import { Acoes } from '../Acoes';
import { Nome } from './Nome';
import { rotuloDoTipoDeClube } from './tiposDeClube';
import type { Decisao } from './useDecisao';

interface Props {
  propostas: readonly PropostaDeClube[];
  decisao: Decisao;
}

/** The proposed clubs. The note to one of them opens in its card, and its text is one for all. */
export function PropostasDeClube({ propostas, decisao }: Props) {
  const { t } = useI18n();
  const [aDevolver, setADevolver] = useState<number | null>(null);
  const [nota, setNota] = useState('');
  if (!propostas.length) return null;

  const fechar = () => {
    setADevolver(null);
    setNota('');
  };
  const devolver = (id: number) =>
    decisao.fazer(async (token) => {
      await apiAdminDevolverClube(token, id, nota.trim() || t('adminClubes.semNota'));
      fechar();
    });

  return (
    <>
      <Label style={{ marginBottom: 0 }}>{t('adminClubes.propostas')}</Label>
      {propostas.map(({ id, nome, tipo, localidade, proposto_por }) => (
        <Cartao key={id} gap={4} testID="clube-proposto">
          <Nome nome={nome} depois={rotuloDoTipoDeClube(tipo, t)} />
          <Text letra="detalhe">
            {porPontos(localidade ?? '—', proposto_por && t('common.by', { quem: proposto_por }))}
          </Text>
          {id === aDevolver ? (
            <Pilha gap={10} style={{ marginTop: 6 }}>
              <Input
                placeholder={t('adminClubes.motivoPlaceholder')}
                aria-label={t('adminClubes.motivoPlaceholder')}
                value={nota}
                onChangeText={setNota}
              />
              <PrimaryButton label={t('common.sendBack')} disabled={decisao.aFazer} onPress={() => devolver(id)} />
              <Ligacao centro label={t('common.cancel')} cor="textMuted" disabled={decisao.aFazer} onPress={fechar} />
            </Pilha>
          ) : (
            <Acoes>
              <Ligacao
                label={t('common.approve')}
                de={nome}
                cor="bom"
                disabled={decisao.aFazer}
                onPress={() => decisao.fazer((token) => apiAdminAprovarClube(token, id))}
              />
              <Ligacao
                label={t('common.sendBack')}
                de={nome}
                cor="mau"
                disabled={decisao.aFazer}
                onPress={() => setADevolver(id)}
              />
            </Acoes>
          )}
        </Cartao>
      ))}
      <Resguardo key={aDevolver} />
    </>
  );
}
