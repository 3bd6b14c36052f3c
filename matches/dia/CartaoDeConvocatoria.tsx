import { useState } from 'react';
import type { JogoDoAtleta, RespostaDaFamilia } from '@/data/api';
import { apiResponderConvocatoria } from '@/data/api/jogos';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { Cartao, Escolha, Ligacao, Pilha, PrimaryButton, Separador, Text } from '@/ui';
import { foiJogado, MOTIVOS_NAO_POSSO } from './epoca';
import { type Educando, prazoLegivel, quandoEOnde, quemRespondeu, respostaDada, variante } from './frases';

interface Props {
  jogo: JogoDoAtleta;
  educando: Educando;
  /** Shows the game that an answer brings; rejects when it fails. */
  aoResponder: (resposta: ReturnType<typeof apiResponderConvocatoria>) => Promise<void>;
}

/** A call-up. Once the match was played, today's card asks nothing any more. */
export function CartaoDeConvocatoria({ jogo, educando, aoResponder }: Props) {
  const { t } = useI18n();
  return (
    <Cartao testID="convocatoria" gap={12}>
      <Pilha gap={3}>
        <Text role="heading" letra="destaque">
          {jogo.adversario}
        </Text>
        <Text letra="nota">{quandoEOnde(jogo)}</Text>
        {!!jogo.recinto && <Text letra="nota">{jogo.recinto}</Text>}
        {!!jogo.concentracao && (
          <Text letra="nota" cor="text">
            {t('diaDeJogo.concentracao', { hora: jogo.concentracao.slice(0, 5) })}
          </Text>
        )}
      </Pilha>
      {!foiJogado(jogo) && <Resposta jogo={jogo} educando={educando} aoResponder={aoResponder} />}
    </Cartao>
  );
}

/** Where the family says whether the athlete goes. */
function Resposta({ jogo, educando, aoResponder }: Props) {
  const { t } = useI18n();
  const [aMudar, setAMudar] = useState(false);
  const { fazer: responder, aFazer } = useAcao(
    async ({ token }, resposta: Omit<RespostaDaFamilia, 'atleta_id'>) => {
      const { jogo_id, atleta_id } = jogo;
      if (!atleta_id) return;
      await aoResponder(apiResponderConvocatoria(token, jogo_id, { atleta_id, ...resposta }));
      setAMudar(false);
    },
    { titulo: t('diaDeJogo.naoRespondeu'), semMensagem: '', semLogin: false },
  );
  const resposta = respostaDada(jogo, educando);
  const quem = quemRespondeu(jogo, educando);

  return (
    <>
      <Separador />
      {resposta && (
        <Pilha gap={3}>
          <Text letra="forte" peso={700} role="status">
            {resposta}
          </Text>
          {quem && <Text letra="detalhe">{quem}</Text>}
          <Ligacao
            label={t('diaDeJogo.mudarResposta')}
            onPress={() => setAMudar(!aMudar)}
            style={{ alignSelf: 'flex-start' }}
          />
        </Pilha>
      )}
      {!resposta && !!jogo.resposta_ate && (
        <Text letra="forte">{t('diaDeJogo.respondeAte', { prazo: prazoLegivel(jogo.resposta_ate) })}</Text>
      )}
      {(!resposta || aMudar) && (
        <Pilha>
          {jogo.resposta !== 'confirmado' && (
            <PrimaryButton
              liso
              label={variante('vou', educando)}
              disabled={aFazer}
              onPress={() => responder({ resposta: 'confirmado' })}
              style={{ marginBottom: 4 }}
            />
          )}
          <Text letra="nota">{variante('naoPosso', educando)}</Text>
          <Escolha
            suave
            forma="segmentos"
            label={variante('naoPosso', educando)}
            opcoes={MOTIVOS_NAO_POSSO.map((value) => ({ value, label: t(`diaDeJogo.motivo_${value}`) }))}
            value={jogo.resposta_motivo}
            disabled={aFazer}
            onChange={(motivo) => responder({ resposta: 'nao_pode', motivo })}
          />
        </Pilha>
      )}
      <Text letra="miudo">{variante('quemResponde', educando)}</Text>
    </>
  );
}
